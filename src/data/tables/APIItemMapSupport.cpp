/*
 * Keeps the restaurant rows in map order beside a parallel list of their ids. A lookup by id
 * searches the rows from the front, and a step to a neighbour turns the id into a position and the
 * position back into an id. GetConfigureMap replaces both lists, and until it has run they are
 * empty and lookups give their fallback values. Earned stars come from the player's data instead.
 */
#include "data/tables/APIItemMapSupport.h"

#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"

namespace APIItemMapSupport {

static Static<std::vector<ItemMapConfigure>> restaurants;
static Static<std::vector<int>> ids;

const ItemMapConfigure* Find(int id) { return FirstWhere(*restaurants, &ItemMapConfigure::id_map, id); }

/// What the map table says of a restaurant, or the other value for an unknown one.
template <class Value>
static Value Fact(int id, Value ItemMapConfigure::*fact, Value unknown = {}) {
    const ItemMapConfigure* found = Find(id);
    return found ? found->*fact : unknown;
}

void GetConfigureMap(std::vector<ItemMapConfigure> listItemMap) {
    // The ids are copied out before the rows are moved away. Both lists must keep the same length
    // and order, because a position found in one is used as an index into the other.
    ids->clear();
    for (const ItemMapConfigure& restaurant : listItemMap) ids->push_back(restaurant.id_map);
    restaurants = std::move(listItemMap);
}

const std::vector<int>& ListIdMap() { return *ids; }
int GetNumRestaurant() { return static_cast<int>(ids->size()); }

// The found row lies inside the vector, so its distance from the start is its position. With ids
// 4, 7, 9, asking for 7 gives 1 + 1 = 2.
int GetIndexResById(int idRes) {
    const ItemMapConfigure* found = Find(idRes);
    return found ? static_cast<int>(found - restaurants->data()) + 1 : -1;
}

int GetIdRestaurantByIndex(int index) {
    return index >= 0 && index < GetNumRestaurant() ? (*ids)[static_cast<std::size_t>(index)] : -1;
}

int GetFirstRestTaurant() { return ids->empty() ? 1 : ids->front(); }

int GetRestUnlockByIdRest(int idRest) {
    // The position counts from 1 but the lookup from 0, so the unchanged number already means the
    // next restaurant. For the last one it equals the size, which gives -1.
    const int index = GetIndexResById(idRest);
    return index < 0 ? -1 : GetIdRestaurantByIndex(index);
}

// One is taken off for the different counting and one for the step back. The first restaurant
// gives 1 - 2 = -1 and an unknown one -3, both out of range and so -1.
int GetIdPreviousRest(int idRest) { return GetIdRestaurantByIndex(GetIndexResById(idRest) - 2); }
bool IsFirstRest(int idRest) { return GetIndexResById(idRest) == 1; }
bool IsLastRest(int idRest) { return GetIndexResById(idRest) == GetNumRestaurant(); }

int GetMaxLevelRestaurant(int idRestaurant) { return Fact(idRestaurant, &ItemMapConfigure::num_level); }

int GetMaxStageRestaurant(int idRestaurant) {
    if (!Find(idRestaurant)) Log::Error("GetMaxLevelRestaurant index map not found!");
    return Fact(idRestaurant, &ItemMapConfigure::num_stage, 1);
}

std::string GetRestaurantName(int idRes) { return Fact(idRes, &ItemMapConfigure::res_name); }
std::string GetRestaurantNameByIndex(int index) { return GetRestaurantName(GetIdRestaurantByIndex(index)); }
std::string GetUrlAvatarMap(int idRest) { return Fact(idRest, &ItemMapConfigure::link_down_icon); }
// An unknown restaurant gives 0 * 1 = 0, and the stage lookup logs an error on the way.
int GetTotalStar(int idRest) { return GetMaxLevelRestaurant(idRest) * GetMaxStageRestaurant(idRest); }
int GetTotalStarEarn(int idRest) { return DataManager::GetDataModel().Restaurant(idRest).Stars(); }
int GetKeyRequireToUnlockRest(int idRest) { return Fact(idRest, &ItemMapConfigure::require_key); }

}  // namespace APIItemMapSupport
