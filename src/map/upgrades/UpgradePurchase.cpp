/*
 * Pays for an upgrade and records it. Buy and BuyWithGems differ in the price they put together,
 * but both hand GameUtils::Pay the same saving step as a callback. That step raises the item and
 * its targets in the save and in RestaurantUpgradeManager, then tells achievements and analytics.
 */
#include "map/upgrades/UpgradePurchase.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Upgrades.h"
#include "liveops/achievements/AchievementManager.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/kitchen/UpgradeUtils.h"

namespace UpgradePurchase {

static CurrencyCause CauseOf(const UpgradeData& row) {
    return {.reason = EVENT_NAME::BUY_UPGRADE, .location = CURRENCY_CHANGE_LOCATION::MAP, .detail = row.configName};
}

// Assigns the level instead of adding one, so repeating a call changes nothing further.
static void Raise(int resId, int id, int level) {
    DataManager::GetDataModel().Restaurant(resId).dataUpgrade.Change(
        id, [level](ModelUpgradeData& upgrade) { upgrade.lvl = level; });
}

static void SaveUpgradeData(int resId, const UpgradeData& row) {
    Raise(resId, row.id, row.level);
    RestaurantUpgradeManager::UpgradeItem(resId, row.configName);
    const auto& rows = GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(resId);
    // Targets are put on the level of the bought row, without a payment of their own.
    for (const int id : row.targetIds) {
        Raise(resId, id, row.level);
        // Any row of the target would do, since only its configName is used. A target without a
        // row still gets its saved level.
        if (const UpgradeData* first = FirstWhere(rows, &UpgradeData::id, id))
            RestaurantUpgradeManager::UpgradeItem(resId, first->configName);
    }
    AchievementManager::UpgradeEvent(resId, row.costCoin);
    AnalyticDatas upgrade{{"upgrade_rank", row.level},
                          {"upgrade_recommend_order", row.recommend},
                          {"id_res", levelState->CurrentRestaurant},
                          {"upgrade_actual_order", GameUtils::UpgradeMadeCount(resId)}};
    GameAnalyticManager::AddParamLevel(upgrade);
    GameAnalyticManager::TrackEvent("Upgrade_Made", upgrade);
}

Result Buy(int resId, const UpgradeData& row) {
    if (GameUtils::Pay(
            {.coins = row.costCoin, .gems = row.costGem, .resId = resId}, CauseOf(row),
            [&] { SaveUpgradeData(resId, row); }, GameUtils::IfShort::NOTHING))
        return Result::Bought;
    // Coins are looked at first: with 300 of 500 coins and too few gems as well, the answer is
    // CoinsMissing.
    const bool hasCoins = DataManager::GetDataModel().Restaurant(resId).Coins() >= row.costCoin;
    return hasCoins ? Result::GemsMissing : Result::CoinsMissing;
}

bool BuyWithGems(int resId, const UpgradeData& row, int gems) {
    // With 300 coins and a price of 500 this takes 300. The gems for the other 200 are not worked
    // out here: the caller passes them in, and costGem is not added.
    const int coins = std::min(DataManager::GetDataModel().Restaurant(resId).Coins(), row.costCoin);
    return GameUtils::Pay(
        {.coins = coins, .gems = gems, .resId = resId, .needsBoth = true}, CauseOf(row),
        [&] { SaveUpgradeData(resId, row); }, GameUtils::IfShort::NOTHING);
}

}  // namespace UpgradePurchase
