/*
 * Answers from configuration and save whether upgrades are open and whether one can be made,
 * without building the screen or changing anything.
 */
#include "map/upgrades/UpgradeUtils.h"

#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/Round.h"
#include "framework/rules/Unlocks.h"

bool UpgradeUtils::IsUnlockUpgrade() {
    return AssetBundleSupport::GetAssetModelUI("UIUpgrade") &&
           GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.upgradeCfg);
}

// One fitting row is enough: visible, on the wanted tab, exactly one level above the saved one and
// unlocked. A restaurant without a configuration gives false.
bool UpgradeUtils::CanMakeUpgrade(int resId, int upgradeType, bool needCheckCoinGem) {
    const UpgradeCfg* config = GameConfigManager::Instance()->tableUpgrade.GetUpgradeCfg(resId);
    if (!config) return false;
    DataModel& save = DataManager::GetDataModel();
    DataRestaurant& restaurant = save.Restaurant(resId);
    return std::ranges::any_of(config->datas, [&](const UpgradeData& row) {
        if (row.hide == 1 || (upgradeType != -1 && static_cast<int>(row.tab) != upgradeType)) return false;
        if (row.level != DataManager::Instance()->GetItemUpgradeData(resId, row.id) + 1) return false;
        if (row.unlockAt - 1 > restaurant.Levels()) return false;
        // With 300 of 500 coins and an exchangeRate of 100, the missing 200 come to 2 gems.
        // Nothing missing passes without a look at the gems.
        const float missing = static_cast<float>(row.costCoin - restaurant.Coins());
        return !needCheckCoinGem || missing <= 0 ||
               static_cast<float>(save.currency.Gems()) >= Round(missing / static_cast<float>(config->exchangeRate));
    });
}
