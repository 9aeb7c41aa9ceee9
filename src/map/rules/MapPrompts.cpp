/*
 * Decides from flags and counters in the `tutorial` store and limits in `tableGlobal` whether to
 * offer the starter pack or ask for a rating.
 */
#include "map/rules/MapPrompts.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "simulation/level/LevelState.h"

namespace APIItemMapSupport {

bool CheckShowStarterPack() {
    if (DataManager::GetDataModel().tutorial.GetInt("tut_sttpack") == 1) return false;
    const LevelConfigure& due = GameConfigManager::Instance()->tableGlobal.showStarterPack;
    return due.RestID == levelState->CurrentRestaurant &&
           due.NumLevel == DataManager::Instance()->GetRestaurantLevels(due.RestID);
}

bool CanShowRatePopup() {
    const std::vector<int>& wins = GameConfigManager::Instance()->tableGlobal.countLvRate;
    // An empty list must end here, as the clamp below would get an upper bound of -1, under its
    // lower one.
    if (!IsShowTutRate() || IsRate() || wins.empty()) return false;
    const DataManagerBase& store = DataManager::GetDataModel().tutorial;
    // With wins of {3, 10}, a stored 0 asks for a count of 3 and 1 for 10; 4 is clamped to the
    // last entry and asks for 10 too.
    const int times = std::clamp(store.GetInt("time_show_rate"), 0, static_cast<int>(wins.size()) - 1);
    return store.GetInt("count_show_rate") >= wins[static_cast<std::size_t>(times)];
}

bool IsShowTutRate() { return DataManager::GetDataModel().tutorial.GetInt("tut_rate") == 1; }
bool IsRate() { return DataManager::GetDataModel().tutorial.GetInt("is_rate") == 1; }

void CountLevelRate() {
    DataManagerBase& store = DataManager::GetDataModel().tutorial;
    store.SetInt("count_show_rate", store.GetInt("count_show_rate") + 1);
}

}  // namespace APIItemMapSupport
