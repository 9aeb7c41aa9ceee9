/*
 * Asks before a level is given up and shows the price, which is checked again every second. Either
 * answer closes the popup first and calls the driver from the callback: staying resumes the level
 * as the pause popup does, leaving goes through OnLostHeartPopupButtonPressed_OK.
 */
#include "level_ui/popups/LostHeartController.h"

#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/HeartController.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(LostHeartController);

void LostHeartController::UpdateUI() {
    GameplayPopupBaseController::UpdateUI();
    numberText->SetText("-" + std::to_string(Gameplay::ConfigsManager::Instance().Main.HeartsWhenQuitGameplay));
    MonoExtensions::Every(this, 1, &LostHeartController::ShowCost);
}

/// Endless lives may end while the player still thinks.
void LostHeartController::ShowCost() {
    const bool isFree = HeartController::CheckHasTimeInfinity();
    lostLife->SetActive(!isFree);
    endlessLives->SetActive(isFree);
    txtMessage->SetTerm(isFree ? "GamePlay/leave_free_msg" : "GamePlay/leave_msg");
}

// Also the answer of `btnYes`, which here means to stay; `btnNo` is the one that leaves.
void LostHeartController::OnClickBtnClose() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    Close([] { GameplayManager::Instance()->OnPausePopupButtonPressed_Resume(); });
}

void LostHeartController::OnPressed_OK() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    // Lets the tours take note of the leaving before the popup closes and the driver acts on it;
    // `true` stands for the way back to the map.
    TutorialMapManager::Instance()->CheckInitTutorialCondition(true);
    Close([] { GameplayManager::Instance()->OnLostHeartPopupButtonPressed_OK(); });
    AnalyticDatas place;
    GameAnalyticManager::AddParamLevel(place);
    GameAnalyticManager::TrackEvent("GamePlayClickQuit", place);
}
