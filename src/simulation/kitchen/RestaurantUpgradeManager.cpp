/*
 * Answers what an upgrade is worth by joining the player's ranks and the upgrade rows from
 * APIManager with the restaurant's config. Ranks count from 0 but the levels in the upgrade rows
 * from 1, and the step between them is made here. Two tables last between calls: the dishes, which
 * UpdateCoinOfServeItemList must fill before CoinOfServeItem can find one, and the new upgrades of
 * each restaurant, which wait until they are taken. With DebugGo each rank is 0.
 */
#include "simulation/kitchen/RestaurantUpgradeManager.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/ConfigsManager.h"

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;

namespace RestaurantUpgradeManager {

// By dish name, for one restaurant at a time. Working out the prices again keeps the entries and
// their counts; Dispose empties the table.
static Static<std::map<std::string, ServeItemInfo>> dishes;
// By restaurant, the config names of upgrades that were bought but not yet taken.
static Static<std::map<int, std::vector<std::string>>> newUpgrades;

void UpdateCoinOfServeItemList() {
    if (APIManager::GetUpgradeDatas().empty())
        throw ExceptionMan::GetException({"UpdateCoinOfServeItemList null data (file upgrade_config.json)"});
    for (const ServeItemIngredients& dish : ConfigsManager::Instance().GetRestConfig().serveItemIngredients) {
        // The price is the sum over the ingredients, each at the player's rank. If one is at rank
        // 1 and its level 2 row says 5, and another is at rank 0 and its level 1 row says 3, the
        // dish costs 8.
        int coins = 0;
        for (const UpgradeNameForFoodIngredient& ingredient : dish.upgradeNames) {
            const int rank = GetUpgradeIndex(ingredient.upgradeName);
            const UpgradeData* row = GetUpgradeData(ingredient.upgradeName, rank);
            // A missing row stops everything: the table is logged to help find the gap, then this
            // throws. Dishes earlier in the list already have their new price, later ones keep the
            // old.
            if (!row) {
                for (const UpgradeData& each : APIManager::GetUpgradeDatas())
                    Log::Warning(each.configName + "  =>  " + std::to_string(each.level));
                throw ExceptionMan::GetException({"UpdateCoinOfServeItemList not found configName:",
                                                  ingredient.upgradeName, "Level in file:", rank + 1});
            }
            coins += row->foodPrice;
        }
        // Makes the entry if it is new. Otherwise servedCount is left alone, so that prices can be
        // worked out again without losing what was served.
        ServeItemInfo& info = (*dishes)[dish.serveItemName];
        info.coins = DebugGo::IsInstanced() ? 10 : coins;
        info.toppingsNumber = dish.toppingsNumber;
    }
}

void OnSetupLevel() {
    // Prices and toppings stay, since they depend on upgrades and config and not on the level.
    for (auto& [name, info] : *dishes) info.servedCount = 0;
}

ServeItemInfo& CoinOfServeItem(const std::string& name) {
    // The caller gets the entry itself, so changes to it count for everyone. The reference holds
    // until Dispose, as adding to a map doesn't move its entries.
    const auto found = dishes->find(name);
    if (found == dishes->end())
        throw ExceptionMan::GetException_File(ConfigsManager::Instance().GetFilepath(),
                                              {"CoinOfServeItem", "Not found name", name});
    return found->second;
}

std::map<std::string, ServeItemInfo>& CurrentServedInfos() { return *dishes; }

int GetUpgradeIndex(const std::string& upgradeName) {
    // An empty name means rank 0, so an ingredient or item without an upgrade is treated like one
    // at its first level.
    return upgradeName.empty() || DebugGo::IsInstanced() ? 0 : APIManager::GetUpgradeIndex(upgradeName);
}

int GetUpgradeIndexFromItemName(const std::string& itemName) {
    return GetUpgradeIndex(ConfigsManager::Instance().GetUpgradeNameFromItemName(itemName));
}

std::string GetSubfix(const std::string& itemName) {
    return "#" + std::to_string(GetUpgradeIndexFromItemName(itemName) + 1);
}

const UpgradeData* GetUpgradeData(const std::string& configName, int upgradeIndex) {
    return FirstWhere(APIManager::GetUpgradeDatas(), [&](const UpgradeData& each) {
        // Rank 0 finds the row with level 1, rank 2 the row with level 3. A rank beyond the last
        // row finds nothing.
        return each.configName == configName && each.level == upgradeIndex + 1;
    });
}

const UpgradeData* GetFirstUpgradeData(const std::string& itemName) {
    // Only the name is compared, so the order of the table decides which row is first, not its
    // level.
    return FirstWhere(APIManager::GetUpgradeDatas(), &UpgradeData::configName,
                      ConfigsManager::Instance().GetUpgradeNameFromItemName(itemName));
}

bool HasSpineTimescaleUpgrade(const std::string& itemName) {
    // Looks only in the ordinary table; an item with speeds just for the endless run gives false.
    const auto& items = ConfigsManager::Instance().GetRestConfig().spineTimeScaleItems;
    return std::ranges::find(items, itemName, &SpineTimescaleByItem::itemName) != items.end();
}

/// None where the table says nothing.
static const float* FindTimescale(const SpineTimescaleByItem& item, int level, const std::string& animation) {
    // The level is compared as it is given: a rank from 0 for the ordinary table, the current
    // level for the endless one. A missing row and a missing animation both give null.
    const auto row = std::ranges::find(item.level, level, &SpineTimescaleByLevel::level);
    if (row == item.level.end()) return nullptr;
    const auto found = std::ranges::find(row->timeScales, animation, &SpineTimeScale::animation);
    return found == row->timeScales.end() ? nullptr : &found->timescale;
}

float GetAnimationTimeScale(const std::string& itemName, const std::string& animation) {
    const GameplayConfig& config = ConfigsManager::Instance().GetRestConfig();
    const LevelState& level = *levelState;
    if (level.IsEndless && config.spineTimeScaleItems_Endless) {
        const auto& items = *config.spineTimeScaleItems_Endless;
        const auto item = std::ranges::find(items, itemName, &SpineTimescaleByItem::itemName);
        const float* speed = item == items.end() ? nullptr : FindTimescale(*item, level.CurrentLevel, animation);
        // Only a positive speed counts. With 0 or no entry for this level, the endless run falls
        // back to the speed of the player's upgrade below.
        if (speed && *speed > 0) return *speed;
    }
    const auto& items = config.spineTimeScaleItems;
    const auto item = std::ranges::find(items, itemName, &SpineTimescaleByItem::itemName);
    if (item == items.end()) return 1;
    // The rank is that of UpgradeIndexItem, which the config can point at an item other than this
    // one.
    const float* speed = FindTimescale(*item, GetUpgradeIndexFromItemName(item->UpgradeIndexItem()), animation);
    return speed ? *speed : 1;
}

void UpgradeItem(int rest, const std::string& configName) {
    auto& names = (*newUpgrades)[rest];
    if (std::ranges::find(names, configName) == names.end()) names.push_back(configName);
}

// Leaves an empty list behind, so a second call returns nothing until something else is bought.
std::vector<std::string> TakeNewUpgrades(int rest) { return std::exchange((*newUpgrades)[rest], {}); }

void Dispose(int rest) {
    if (rest == -1)
        newUpgrades->clear();
    else
        newUpgrades->erase(rest);
    // Done for any restaurant, because the dishes aren't kept by restaurant. CoinOfServeItem
    // throws from here on until the prices are worked out again.
    dishes->clear();
}

}  // namespace RestaurantUpgradeManager
