/*
 * Keeps popups from stacking up over the level. A request should pass MakeRoom first and go to
 * Open when that returns true; otherwise it comes back through GameplayManager::OnActivePopup once
 * the way is free, or is dropped. OnClosed has to be called after a popup closes, or the waiting
 * request never shows.
 */
#include "simulation/level/LevelPopups.h"

#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "simulation/level/ContinueOffers.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/GameplayPopupBaseController.h"

bool LevelPopups::MakeRoom(const LevelPopupRequest& request) {
    const auto open = GameplayPopupBaseController::Instance();
    if (!open) return true;
    // The request is captured by value because the callback may run after the caller's reference
    // is gone. The result is still false, as the request starts over from OnActivePopup.
    if (open->Kind() == GAMEPLAY_POPUP_TYPE::PAUSE)
        open->OnCloseImmediately([request] { GameplayManager::Instance()->OnActivePopup(request); });
    else if (request.type != GAMEPLAY_POPUP_TYPE::PAUSE)
        waitingPopup = request;
    return false;
}

// Null means that the type has no popup here, and Open then does nothing. A warning's popup
// depends on the mode, so its request must carry one.
static const char* TemplateOf(const LevelPopupRequest& request) {
    switch (request.type) {
        case GAMEPLAY_POPUP_TYPE::PAUSE:
            return UIConstants::UIPauseGame;
        case GAMEPLAY_POPUP_TYPE::LOST_HEART:
            return UIConstants::UILoseHeart;
        case GAMEPLAY_POPUP_TYPE::BUY_BOOSTER_IN_PAUSE:
            return UIConstants::UIBuyBooster;
        case GAMEPLAY_POPUP_TYPE::BUY_BOOSTER_IN_PLAY:
            return UIConstants::UIBuyBoosterGameplay;
        case GAMEPLAY_POPUP_TYPE::WARNING:
            return ContinueOffer::Of(request.mode).popup;
        default:
            return nullptr;
    }
}

void LevelPopups::Open(const LevelPopupRequest& request) {
    if (const char* popup = TemplateOf(request)) PopupManager::Instance()->OpenPopupWindows(popup);
}

void LevelPopups::OnClosed() {
    if (!waitingPopup) return;
    GameplayManager::Instance()->OnActivePopup(LevelPopupRequest(*waitingPopup));
    waitingPopup.reset();
}
