#include "map/rules/APIItemMapSupport.h"

#include <algorithm>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/stores/DataManager.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "simulation/level/GameplayManager.h"

namespace APIItemMapSupport {

static Static<std::vector<ItemMapConfigure>> restaurants;
static Static<std::vector<int>> ids;
static Static<std::optional<LevelConfigure>> lastLvPlay;

static const ItemMapConfigure* Find(int id) {
    const auto found = std::ranges::find(*restaurants, id, &ItemMapConfigure::id_map);
    return found == restaurants->end() ? nullptr : &*found;
}

void GetConfigureMap(std::vector<ItemMapConfigure> listItemMap) {
    ids->clear();
    for (const ItemMapConfigure& restaurant : listItemMap) ids->push_back(restaurant.id_map);
    restaurants = std::move(listItemMap);
}

const std::vector<int>& ListIdMap() { return *ids; }

int GetIndexResById(int idRes) {
    const ItemMapConfigure* found = Find(idRes);
    return found ? static_cast<int>(found - restaurants->data()) + 1 : -1;
}

bool IsFirstRest(int idRest) { return GetIndexResById(idRest) == 1; }

bool RestCanPlayNow(int idRest) {
    return DataManager::GetDataModel().Restaurant(idRest).UnlockState() == 1 &&
           (IsFirstRest(idRest) || AssetBundleGamePlay::CheckHasBundleGamePlay(idRest));
}

int GetMapToScroll() {
    const auto last = std::find_if(ids->rbegin(), ids->rend(), RestCanPlayNow);
    return last == ids->rend() ? 0 : *last;
}

std::string GetRestaurantName(int idRes) {
    const ItemMapConfigure* found = Find(idRes);
    return found ? found->res_name : "";
}

int GetMaxStageRestaurant(int idRestaurant) {
    if (const ItemMapConfigure* found = Find(idRestaurant)) return found->num_stage;
    Log::Error("GetMaxLevelRestaurant index map not found!");
    return 1;
}

// The levels have no data yet.
bool CheckLevelHasKey(int, int, int) { return false; }

const std::optional<LevelConfigure>& LastLvPlay() { return *lastLvPlay; }

void CacheLastLevelPlay() {
    const LevelState& level = *GameplayManager::Level;
    lastLvPlay = LevelConfigure{level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass};
}

bool IsShowTutRate() { return DataManager::GetDataModel().tutorial.GetInt("tut_rate") == 1; }
bool IsRate() { return DataManager::GetDataModel().tutorial.GetInt("is_rate") == 1; }

void CountLevelRate() {
    DataManagerBase& store = DataManager::GetDataModel().tutorial;
    store.SetInt("count_show_rate", store.GetInt("count_show_rate") + 1);
}

}  // namespace APIItemMapSupport
