// Bodies that are still to be built.
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "store/ads/IronSourceController.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

void GameplayManager::OnFirstLoadedRestaurant() {}
void GameplayManager::OnSetupLevel(bool cleanPreviousPlay, bool startGame, bool isNotNextEndlessLevel) {}
void GameplayManager::OnStartGameplay() {}
void GameplayManager::OnLevelCompleted(bool isWin) {}
void GameplayManager::OnLevelCompletedButtonPressed_Great() {}
void GameplayManager::OnLevelCompletedButtonPressed_Cancel() {}
void GameplayManager::OnLevelCompletedButtonPressed_Retry() {}
void GameplayManager::OnBreak(bool keepStayingGameplay, bool wannaWin, bool forceUnloadRest, bool forceStopAllMusic) {}
void GameplayManager::OnQuitGameplay(bool stopMotions, bool shutdownCustomers, bool forceUnloadRest,
                                     bool forceStopAllMusic) {}
void GameplayManager::Dispose() {}
// The mode isn't stored here: the config derives the answer from the row's isFinish value at each
// call, so it follows a change of the row at once. Without a row no mode applies. LevelScore then
// counts no combos, and lets the coin of a completed order rise whatever the customer's state.
bool GameplayManager::IsMode(MODE_GAMEPLAY mode) const {
    const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
    return row && Gameplay::ConfigsManager::Instance().IsGamePlayMode(mode, row->isFinish);
}
// LevelScore takes this as its test for combos, both when a dish is served and in Settle. Adding a
// mode here therefore turns combos on for it, and a level in none of these modes has no combos.
bool GameplayManager::IsMode_Coin_or_Like_or_ServedFood() const {
    return IsMode(MODE_GAMEPLAY::COIN) || IsMode(MODE_GAMEPLAY::LIKE) || IsMode(MODE_GAMEPLAY::SERVED_FOOD);
}
bool GameplayManager::CurrentIsWin() const { return {}; }
void GameplayManager::OnCompletedServeItem(const std::string& serveName, const std::string& cus,
                                           Vec2 bubbleWorldPosition, CUSTOMER_STATE state, bool handleCombo,
                                           Vec2 foodWorldPosition) {}
void GameplayManager::OnAddCoin(int value) {}
void GameplayManager::OnCustomerGoesOn(int remainCusNumber) {}
void GameplayManager::OnOrderTimeOver(const std::string& cus) {}
void GameplayManager::OnTrashed(HierachyItemPart& part) {}
void GameplayManager::OnBurnt(HierachyItemPart& part) {}
void GameplayManager::OnOutOfOrdersAndCustomers() {}
void GameplayManager::PauseAllMotions(bool isStop, bool isPause) {}
void GameplayManager::OnPressedEscape(const std::string& code) {}
void GameplayManager::OnShowSyncPopup() {}
void GameplayManager::OnSync(bool local) {}
void GameplayManager::OnActivePopup(GAMEPLAY_POPUP_TYPE type, bool pauseAllMotions, MODE_GAMEPLAY mode,
                                    BOOST_TYPE boost) {}
void GameplayManager::OnInactivePopup() {}
bool GameplayManager::IsShowingGameplayPopup() const { return {}; }
GAMEPLAY_POPUP_TYPE GameplayManager::ShowingGameplayPopupType() const { return {}; }
bool GameplayManager::OnWarningPopupButtonPressed_Deal() { return {}; }
void GameplayManager::OnWarningPopupButtonPressed_Close() {}
void GameplayManager::OnPausePopupButtonPressed_Resume(bool useBoost_MoneyMaker, bool useBoost_Teflon,
                                                       bool useBoost_FlashFry) {}
void GameplayManager::OnPausePopupButtonPressed_Back() {}
void GameplayManager::OnLostHeartPopupButtonPressed_OK() {}
int GameplayManager::WarningPopupPriceIndex(MODE_GAMEPLAY warning) const { return {}; }
int GameplayManager::WarningPopupShowTimesIndex(MODE_GAMEPLAY warning) const { return {}; }
void GameplayManager::SetBoostFromMap(BOOST_TYPE type) {}
void GameplayManager::OnActiveBoosts(BOOST_TYPE type) {}
bool GameplayManager::IsUsingBoost_HappyHour() const { return {}; }
// A replayed level is ruled out first, and IronSourceController isn't asked then. Level must be
// set before this is called.
bool GameplayManager::IsAllowedAdsButton() const {
    return !Level->IsReplayedLevel && IronSourceController::IsShowDoubleCoin();
}
// The call passes creation on to the base class, whose own step would be skipped without it.
void GameplayManager::OnCreate() { SingletonPersistent::OnCreate(); }
