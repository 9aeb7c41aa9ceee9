/*
 * Decides from marks and counters in the tutorial store, together with the global table, which
 * prompt is due. The mark tut_rate separates the first request for a rating from the later ones,
 * so both can't be due at once.
 */
#include "simulation/progress/MapPrompts.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "framework/ui/Notices.h"

namespace APIItemMapSupport {

static bool IsDone(const char* mark) { return DataManager::GetDataModel().tutorial.GetInt(mark) == 1; }
/// The player is there, with as many levels won.
static bool IsAt(const LevelConfigure& place) {
    // The number of levels must match exactly, so the prompt lapses once another level is won.
    return place.RestID == levelState->CurrentRestaurant &&
           place.NumLevel == DataManager::Instance()->GetRestaurantLevels(place.RestID);
}
static const TableGlobal& Global() { return GameConfigManager::Instance()->tableGlobal; }

bool CheckShowStarterPack() { return !IsDone("tut_sttpack") && IsAt(Global().showStarterPack); }
bool IsFirstRatingDue() { return !IsShowTutRate() && IsAt(Global().lvl_rate); }

bool CanShowRatePopup() {
    const std::vector<int>& wins = Global().countLvRate;
    // The empty list has to be ruled out here, or the upper bound of the clamp below would be -1.
    if (!IsShowTutRate() || IsRate() || wins.empty()) return false;
    const DataManagerBase& store = DataManager::GetDataModel().tutorial;
    // Later requests reuse the last entry: with {3, 5}, time 0 needs 3 wins and time 1 or more
    // needs 5.
    const int times = std::clamp(store.GetInt("time_show_rate"), 0, static_cast<int>(wins.size()) - 1);
    return store.GetInt("count_show_rate") >= wins[static_cast<std::size_t>(times)];
}

bool IsShowTutRate() { return IsDone("tut_rate"); }
bool IsRate() { return IsDone("is_rate"); }

void OpenRating() {
    // Opening the page is what counts as having rated, and it ends the requests.
    DataManager::GetDataModel().tutorial.SetInt("is_rate", 1);
    UIUtils::OpenAddress(Global().link_app_android);
}

void CountLevelRate() {
    DataManagerBase& store = DataManager::GetDataModel().tutorial;
    store.SetInt("count_show_rate", store.GetInt("count_show_rate") + 1);
}

}  // namespace APIItemMapSupport
