/*
 * Answers what the player has in boosters, gems, coins and hearts, and books the end of a level.
 * Amounts that a cheat can cover go through CheatManager together with the real amount, and
 * changes go there together with a callback that does the real booking. OnLevelCompleted is the
 * entry for results: it silences the level, hands over to BookWin or BookLoss, and then flushes
 * the settings.
 */
#include <optional>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "devtools/cheats/BoosterCheats.h"
#include "devtools/cheats/CheatManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/Settings.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Coins.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Unlocks.h"
#include "liveops/achievements/AchievementManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/bridge/LevelReport.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelWin.h"
#include "simulation/progress/LuckyBox.h"
#include "store/ads/IronSourceController.h"
#include "store/offers/StarterPackManager.h"
#include "store/offers/StoreGiftManager.h"

// What a level takes from the player's account, and what it brings. A developer's run leaves the account alone: there
// are ten of each booster and 100 gems, and nothing is spent or earned.

namespace APIManager {

static DataCurrency& Currency() { return DataManager::GetDataModel().currency; }

// Empty for a booster that isn't in the cheat table; the callers then go by the real account.
static std::optional<CHEAT_TAG> CheatOf(BOOST_TYPE type) {
    const BoosterCheat* cheat = FirstWhere(boosterCheats, &BoosterCheat::booster, type);
    return cheat ? std::optional(cheat->tag) : std::nullopt;
}

bool IsUnlockedBoost(BOOST_TYPE type) {
    if (DebugGo::IsInstanced()) return true;
    // Asked before the endless rule, so an active cheat unlocks the booster there as well.
    if (const auto cheat = CheatOf(type); cheat && CheatManager::IsActive(*cheat)) return true;
    const bool isUsedInPlay =
        type == BOOST_TYPE::LOLLIPOP || type == BOOST_TYPE::HAPPY_HOUR || type == BOOST_TYPE::GROCERIES;
    // In the endless run these three also need the tutorial of the level that brings them. It must
    // be asked through IsFinishedTutorialOfBoost, as IsFinishedTutorial is true for everything
    // there.
    if (isUsedInPlay && levelState->IsEndless && !IsFinishedTutorialOfBoost(type)) return false;
    return GameUtils::IsBoostUnlocked(type);
}

int GetBoost(BOOST_TYPE type) {
    if (DebugGo::IsInstanced()) return type == BOOST_TYPE::BOOST_TYPE_COUNT ? 0 : 10;
    const int owned = Currency().GetBooster(type);
    const bool isContinueOffer = type == BOOST_TYPE::NMT || type == BOOST_TYPE::NMC;
    // These two have a fixed tag, whatever the cheat table says about them.
    const auto cheat = isContinueOffer ? CHEAT_TAG::BOOST_GROCERIES_ACTIVE : CheatOf(type);
    return cheat ? CheatManager::GetValue(*cheat, owned) : owned;
}

void MinusBoost(BOOST_TYPE type) {
    if (DebugGo::IsInstanced()) return;
    // Kept as a callable because either CheatManager gets it or it runs directly below.
    const auto spend = [type] {
        Currency().MinusBooster(type, 1,
                                {.reason = EVENT_NAME::USE_BOOST, .location = CURRENCY_CHANGE_LOCATION::GAMEPLAY});
    };
    // With a tag, CheatManager receives the change of -1 and the real booking. Without one, the
    // account is touched only if at least one is there, so this path can't take the count below 0.
    if (const auto cheat = CheatOf(type))
        CheatManager::SetValueAppend(*cheat, -1, spend);
    else if (Currency().GetBooster(type) > 0)  // a tester may use what isn't there
        spend();
}

int Gems() { return DebugGo::IsInstanced() ? 100 : CheatManager::GetValue(CHEAT_TAG::GEMS, Currency().Gems()); }

bool CostGems(int value) {
    if (DebugGo::IsInstanced()) return true;
    return GameUtils::Pay({.gems = value},
                          {.reason = EVENT_NAME::BUY_BOOST, .changeLocation = CURRENCY_CHANGE_LOCATION::GAMEPLAY}, {},
                          GameUtils::IfShort::NOTHING);
}

// Coins belong to the current restaurant, while gems lie in the currency data that all restaurants
// share.
int Coins() {
    return CheatManager::GetValue(CHEAT_TAG::COINS,
                                  GameUtils::GetRestaurant(GameRewardItem::CurrentRestaurant).Coins());
}

static void AddCoin(int addedValue, EVENT_NAME reason) {
    // The lambda captures the parameters by reference, so it may run only until AddCoin returns.
    CheatManager::SetValueAppend(CHEAT_TAG::COINS, addedValue, [&] {
        GameUtils::AddResCoins(GameRewardItem::CurrentRestaurant, addedValue,
                               {.reason = reason, .location = CURRENCY_CHANGE_LOCATION::GAMEPLAY});
    });
}

bool HasHearts() {
    // Must come first, or a heart that fell due during the level would be missing from the count
    // below.
    HeartController::Refill();  // the bar, which does so on the map, is hidden in a level
    return CheatManager::IsActive(CHEAT_TAG::HEARTS) || HeartController::CheckHasTimeInfinity() ||
           HeartController::GetCurrentHeart() > 0;
}

static void BookWin(int addedCoins) {
    const LevelState& level = *levelState;
    // A first win pays `addedCoins`. A replay pays only the replay score, and nothing when that is
    // 0 or less: with 120 added coins and a replay score of 15, the player gets 15.
    if (!level.IsReplayedLevel && !APILevelSupport::IsReplayLevel) {
        AddCoin(addedCoins, EVENT_NAME::GAME_WIN);
    } else if (const int better = GameUtils::GetReplayLevelScore(); better > 0) {
        AddCoin(better, EVENT_NAME::REPLAY_LEVEL);
    }
    // Told of replays as well, and with the full `addedCoins`, whatever was paid above.
    GameUtils::OnGameWin(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass, addedCoins,
                         level.ServedCusNumber);
    IronSourceController::CountWin();
    LuckyBox::OnLevelWon();
    StoreGiftManager::IncreaseLevelWin();
    AchievementManager::CountAddTopping(level.CurrentRestaurant, level.ToppingsServedNumber);
    AchievementManager::CountServeDishes(level.CurrentRestaurant, level.CurrentLevel,
                                         RestaurantUpgradeManager::CurrentServedInfos());
}

static void BookLoss() {
    const LevelState& level = *levelState;
    HeartController::SubHeart();
    StarterPackManager::IncreaseLevelFailCount(level.CurrentRestaurant);
    const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
    // Without a gameplay row the goal is reported as 0.
    AchievementManager::LevelLoseEvent(level.CurrentRestaurant, level.CurrentLevel, row ? row->isFinish : 0);
}

// A lost endless run books nothing, so it costs no heart and raises no fail count, but the music
// stops and the settings are flushed all the same.
void OnLevelCompleted(bool isWin, int addedCoins) {
    if (DebugGo::IsInstanced()) return;
    StopBackgroudMusic();
    if (isWin)
        BookWin(addedCoins);
    else if (!levelState->IsEndless)
        BookLoss();
    Fenced(Settings::Flush);  // the player has it, even if the program ends this moment
}

// Takes a heart as a loss does, but the starter pack's fail count stays as it is, and the
// achievements hear of a return to the map instead of a loss.
void OnLostHeartPopupButtonPressed_OK() {
    if (DebugGo::IsInstanced()) return;
    HeartController::SubHeart();
    AchievementManager::BackMapEvent(levelState->CurrentRestaurant, levelState->CurrentLevel);
}

bool IsReplay(int rest, int lv, int stage) {
    if (DebugGo::IsInstanced()) return false;
    // A stage of 0 or less asks about the level as a whole.
    return stage <= 0 ? GameUtils::IsCompletedLevel(rest, lv) : GameUtils::IsCompletedLevel(rest, lv, stage);
}

int LevelToReachAdsButton() {
    const auto configs = GameConfigManager::Instance();
    // Without configs, and in a debug run, the level is 3.
    return configs && !DebugGo::IsInstanced() ? configs->adsConfig.LevelToReachAdsButton() : 3;
}

void Track_SetLastLevelPlayed() {
    // Endless runs are left out, so the property keeps naming the last ordinary level.
    if (!levelState->IsEndless && !DebugGo::IsInstanced())
        GameAnalyticManager::SetUserProperty("LAST_LEVEL_PLAYED", LevelReport::LevelTag());
}

}  // namespace APIManager
