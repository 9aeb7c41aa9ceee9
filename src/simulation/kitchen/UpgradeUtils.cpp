/*
 * Answers what can be upgraded in a restaurant by holding the rows of its upgrade table against
 * the player's progress, coins and gems. A row stands for one level of one item. IsOpen asks
 * whether the player has come far enough for it, IsNext whether it follows directly on the item's
 * present level, and the public functions combine these tests with the price or the item's
 * maximum.
 */
#include "simulation/kitchen/UpgradeUtils.h"

#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Round.h"
#include "framework/rules/Unlocks.h"
#include "framework/rules/Upgrades.h"

bool UpgradeUtils::IsUnlockUpgrade() {
    return AssetBundleSupport::GetAssetModelUI("UIUpgrade") &&
           GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.upgradeCfg);
}

/// The restaurant's table, none when there is none.
static const UpgradeCfg* Table(int resId) { return GameConfigManager::Instance()->tableUpgrade.GetUpgradeCfg(resId); }

// A row opens one level before its number: unlockAt = 5 needs Levels() to be 4 or more.
static bool IsOpen(int resId, const UpgradeData& row) {
    return row.unlockAt - 1 <= DataManager::GetDataModel().Restaurant(resId).Levels();
}

/// It is the next step of its item.
static bool IsNext(int resId, const UpgradeData& row) {
    return row.hide != 1 && row.level == DataManager::Instance()->GetItemUpgradeData(resId, row.id) + 1;
}

int UpgradeUtils::GemsForMissingCoins(int resId, int costCoin) {
    const UpgradeCfg* config = Table(resId);
    // A restaurant without a table, or with a rate that is not above 0, takes the rate a fresh
    // UpgradeCfg starts with.
    const int rate = config && config->exchangeRate > 0 ? config->exchangeRate : UpgradeCfg().exchangeRate;
    // Negative when the player has more coins than the price. The result is then 0 or less, which
    // a gem balance from 0 up covers in CanMakeUpgrade.
    const int missing = costCoin - DataManager::GetDataModel().Restaurant(resId).Coins();
    return static_cast<int>(Round(static_cast<float>(missing) / static_cast<float>(rate)));
}

bool UpgradeUtils::CanMakeUpgrade(int resId, int upgradeType, bool needCheckCoinGem) {
    const UpgradeCfg* config = Table(resId);
    if (!config) return false;
    const int gems = DataManager::GetDataModel().currency.Gems();
    return std::ranges::any_of(config->datas, [&](const UpgradeData& row) {
        if (upgradeType != -1 && static_cast<int>(row.tab) != upgradeType) return false;
        if (!IsNext(resId, row) || !IsOpen(resId, row)) return false;
        if (!needCheckCoinGem) return true;
        // A row without a coin price costs its gems outright. With one, the gems have to cover
        // just the coins that are lacking.
        return gems >= (row.costCoin <= 0 ? row.costGem : GemsForMissingCoins(resId, row.costCoin));
    });
}

// Counts the open rows above an item's present level, not just the next one: an item at level 1
// with open rows for 2, 3 and 4 adds 3.
int UpgradeUtils::UpgradesLeft(int resId) {
    const UpgradeCfg* config = Table(resId);
    return config ? static_cast<int>(std::ranges::count_if(
                        config->datas,
                        [resId](const UpgradeData& row) {
                            return row.hide != 1 && IsOpen(resId, row) &&
                                   row.level > DataManager::Instance()->GetItemUpgradeData(resId, row.id);
                        }))
                  : 0;
}

int UpgradeUtils::FindItemCanUpgradeByLevel(int resId, int level) {
    const UpgradeCfg* config = Table(resId);
    if (!config || !APIItemMapSupport::RestCanPlayNow(resId)) return -1;
    const UpgradeData* found = FirstWhere(config->datas, [&](const UpgradeData& row) {
        // The wanted level is held against the item's own progress: an item at level 2 fits level
        // = 3, provided its maximum is at least 3.
        return row.hide != 1 && IsOpen(resId, row) && level <= GameUtils::GetMaxLevelUpgrade(resId, row.id) &&
               level == DataManager::Instance()->GetItemUpgradeData(resId, row.id) + 1;
    });
    return found ? found->id : -1;
}

bool UpgradeUtils::FindResIdNotFullUpgradeAllItemUnlocked(int resId) {
    const UpgradeCfg* config = Table(resId);
    return config && !GameUtils::IsFullUpgrade(resId) &&
           std::ranges::all_of(config->datas,
                               [&](const UpgradeData& row) { return row.hide == 1 || IsOpen(resId, row); });
}
