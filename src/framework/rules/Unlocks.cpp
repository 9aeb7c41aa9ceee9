/*
 * Decides from the player's progress and the booster table whether features and boosters are open
 * yet, and from where on they will be. The booster lookups share FindRow, which gives null both
 * when the table isn't loaded and when it has no such row. Callers here choose their own fallback
 * for that null.
 */
#include "framework/rules/Unlocks.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"

namespace GameUtils {

/// Whether the level before this one is won.
static bool IsLevelReached(int resId, int level) {
    // Level 5 needs a count of at least 4.
    return DataManager::Instance()->GetRestaurantLevels(resId) >= level - 1;
}

bool IsFeatureUnlocked(const LevelConfigure& cfg) {
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(cfg.RestID);
    if (cfg.NumLevel == 0) return restaurant.UnlockState() == 1;
    // Without the first check level 1 would pass in a restaurant with no levels done, as 0 >= 0.
    return restaurant.Levels() > 0 && IsLevelReached(cfg.RestID, cfg.NumLevel);
}

static const TableBooster* LoadedTable() {
    // A table without rows counts as not loaded.
    const auto config = GameConfigManager::Instance();
    return config && !config->tableBooster.datas.empty() ? &config->tableBooster : nullptr;
}

static const BoosterItemCfg* FindRow(BOOST_TYPE type) {
    const TableBooster* table = LoadedTable();
    return table ? table->GetBoosterItemCfg(type) : nullptr;
}

bool IsBoostUnlocked(BOOST_TYPE type) {
    const BoosterItemCfg* row = FindRow(type);
    if (!row) return false;
    // Restaurants are compared by their index, not by their id. Once the newest one lies beyond
    // the booster's restaurant, the level there no longer matters.
    const int newest = APIItemMapSupport::GetIndexResById(DataManager::Instance()->GetNewestResId());
    return newest > APIItemMapSupport::GetIndexResById(row->unlockRes) ||
           IsLevelReached(row->unlockRes, row->unlockLvl);
}

const BoosterItemCfg* GetBoosterItemCfg(BOOST_TYPE type) {
    // Static, so the pointer handed out stays valid. It stands in only for a table that isn't
    // loaded; a loaded table without the row still gives null.
    static const BoosterItemCfg usual;
    return LoadedTable() ? FindRow(type) : &usual;
}

LevelConfigure GetBoosterUnlockLevel(BOOST_TYPE type) {
    const BoosterItemCfg* row = FindRow(type);
    return row ? LevelConfigure{row->unlockRes, row->unlockLvl, 1} : LevelConfigure{1, 0, 1};
}

BoosterUnlockLine WhenBoosterUnlocks(BOOST_TYPE type) {
    const LevelConfigure from = GetBoosterUnlockLevel(type);
    return {
        "Booster/UnlockAt",
        {{"LEVEL", std::to_string(from.NumLevel)}, {"RES_NAME", APIItemMapSupport::GetRestaurantName(from.RestID)}}};
}

}  // namespace GameUtils
