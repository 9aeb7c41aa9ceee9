/*
 * Takes a click through a row of checks, first internet, then the unlock, then loaded team data,
 * and opens the social window once they are met. If the data has to be loaded first, the click
 * ends and the answer opens the window later. A flag kept beside this says whether the button is
 * active.
 */
#include "social/window/BtnSocialController.h"

#include "backend/client/AskAndWait.h"
#include "data/config/GameConfigManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/screen/WorldMapUIController.h"
#include "social/team/SocialManager.h"

static Static<bool> isActive{true};

bool BtnSocialController::IsActive() { return *isActive; }

void BtnSocialController::SetActiveBtn(bool active) {
    isActive = active;
    if (const auto map = WorldMapUIController::Instance()) map->RefreshButtons();
}

void BtnSocialController::OnClickBtnSocial() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    if (!SocialManager::IsUnlockSocial()) {
        const int level = GameConfigManager::Instance()->tableGlobal.socialCfg.NumLevel;
        return UIUtils::ShowMsgBox(
            {.message = "unlock_soon_msg", .yesText = "OK", .msgI18n_params = {{"LEVEL", std::to_string(level)}}});
    }
    const auto open = [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UISocial); };
    if (SocialManager::Instance()->IsLoaded()) return open();
    const auto say = [] { UIUtils::UnexpectErrorNotice(); };
    const auto isInTime = BeginWaiting({}, say);
    if (!isInTime) return;
    // Wraps both outcomes: an answer that comes too late, or after the map has gone, neither opens
    // the window nor shows an error over another screen.
    const auto finish = [isInTime, map = Ref(WorldMapUIController::Instance())](const std::function<void()>& then) {
        if (isInTime() && map) then();
    };
    SocialManager::Instance()->LoadTeamDatas([=] { finish(open); }, true, [=] { finish(say); });
}
