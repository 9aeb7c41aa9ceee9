/*
 * Answers questions about restaurants, levels and upgrades from the save, which it reaches through
 * `dataModel.Restaurant`. Progress is only raised: setters compare with the stored value first.
 * Searches over levels run from 1 to the highest level won, and those over restaurants follow the
 * order of `ListIdMap`, not the ids. Upgrade questions by name also need the design table to find
 * the record's id.
 */
#include "data/stores/DataManager.h"

#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/JsonOr.h"

ENGINE_COMPONENT(DataManager);

void DataManager::SetRestaurantLevels(int restaurantId, int levelId) {
    if (levelId >= GetRestaurantLevels(restaurantId)) dataModel.Restaurant(restaurantId).SetLevels(levelId);
}

int DataManager::GetLevelStage(int restaurantId, int levelId) {
    // Given a default, `GetInt` stores it, so asking about a level never played leaves a 0 in the
    // save.
    return dataModel.Restaurant(restaurantId).dataLevelStage.GetInt(std::to_string(levelId), 0);
}

void DataManager::SetLevelStage(int restaurantId, int levelId, int levelStage) {
    if (levelStage >= GetLevelStage(restaurantId, levelId))
        dataModel.Restaurant(restaurantId).dataLevelStage.SetInt(std::to_string(levelId), levelStage);
}

// With stages 3, 1 and 2 in three won levels, stage 2 gives 2, while `GetMaxLevelByStage` gives 3
// and `GetMinLevelByStage` gives 1. Missing stages count as 0 here without being stored.
int DataManager::CountLevelsByStage(int resId, int levelStage) {
    DataRestaurant& restaurant = dataModel.Restaurant(resId);
    int count = 0;
    for (int level = 1; level <= restaurant.Levels(); ++level)
        if (restaurant.dataLevelStage.GetInt(std::to_string(level)) >= levelStage) ++count;
    return count;
}

int DataManager::GetMaxLevelByStage(int resId, int levelStage) {
    // The search goes down from the highest level won, so the first hit is the last such level,
    // and running out leaves 0.
    int level = GetRestaurantLevels(resId);
    while (level > 0 && GetLevelStage(resId, level) < levelStage) --level;
    return level;
}

int DataManager::GetMinLevelByStage(int resId, int levelStage) {
    for (int level = 1; level <= GetRestaurantLevels(resId); ++level)
        if (GetLevelStage(resId, level) >= levelStage) return level;
    return 0;
}

int DataManager::GetRestaurantLevelsByOrder(int order) {
    const std::vector<int>& map = APIItemMapSupport::ListIdMap();
    // With the ids 1, 3, 2 on the map, order 2 asks for restaurant 3. The range is checked before
    // the cast, as order 0 would give a huge index.
    return order < 1 || order > std::ssize(map) ? 0 : GetRestaurantLevels(map[static_cast<std::size_t>(order - 1)]);
}

void DataManager::SetKeyUnlockRes1() {
    DataRestaurant& first = GetDataModel().Restaurant(1);
    // Only a state of 0 is replaced; any other value stays.
    if (first.UnlockState() == 0) first.SetUnlockState(1);
}

void DataManager::AddNewUnlockRes(int resId) {
    // The ids lie as one JSON list in a text of the currency store, so adding one means rewriting
    // the whole list. An id already in it ends the call without a write.
    auto opened = FromJsonOr<std::vector<int>>(dataModel.currency.GetString("unlock_res"));
    if (std::ranges::find(opened, resId) != opened.end()) return;
    opened.push_back(resId);
    dataModel.currency.SetString("unlock_res", ToJson(opened));
}

void DataManager::SetItemUpgradeData(int restaurantId, int itemId, int level) {
    dataModel.Restaurant(restaurantId).dataUpgrade.Change(itemId, [level](ModelUpgradeData& item) {
        item.lvl = level;
    });
}

int DataManager::GetItemUpgradeData(int restaurantId, int itemId) {
    // The result is used without a check, so this needs `Get` to give a record for any id.
    return dataModel.Restaurant(restaurantId).dataUpgrade.Get(itemId)->lvl;
}

// Each table row with this name counts as one level, and the record lies under the id of the first
// such row. A name that isn't in the table gives 1.
int DataManager::GetUpgradeDataByConfigName(int restaurantId, const std::string& configName) {
    const UpgradeData* first = nullptr;
    int highest = 0;
    for (const UpgradeData& row : GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(restaurantId)) {
        if (row.configName != configName) continue;
        if (!first) first = &row;
        ++highest;
    }
    if (!first) return 1;
    const auto upgrade = dataModel.Restaurant(restaurantId).dataUpgrade.Get(first->id);
    // With three rows in the table, a saved level of 5 becomes 3, in the record as well as in the
    // answer.
    upgrade->lvl = std::min(upgrade->lvl, highest);
    return upgrade->lvl;
}

int DataManager::GetNewestResId() {
    // Later places on the map replace earlier ones and locked ones between are passed over: with
    // 1, 3, 2 on the map and 1 and 3 unlocked, the answer is 3.
    int newest = 1;
    for (const int id : APIItemMapSupport::ListIdMap())
        if (dataModel.Restaurant(id).UnlockState() == 1) newest = id;
    return newest;
}
