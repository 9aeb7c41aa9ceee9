/*
 * Answers questions about the restaurants from the map table and the player's data.
 * GetConfigureMap has to run first: it fills `restaurants` and `ids` in the same order, on which
 * the lookups by id and by position rely. GetIndexResById counts from 1 but GetIdRestaurantByIndex
 * from 0, and the neighbours of a restaurant are found by that difference. The other answers join
 * these facts with unlock states, keys, packs and counters.
 */
#include "map/rules/APIItemMapSupport.h"

#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/scene/Scenes.h"
#include "framework/ui/Notices.h"
#include "map/flow/SceneName.h"
#include "simulation/level/LevelState.h"

namespace APIItemMapSupport {

static Static<std::vector<ItemMapConfigure>> restaurants;
static Static<std::vector<int>> ids;
static Static<std::vector<int>> mapLoaded;

// The pointer leads into `restaurants` and holds only until GetConfigureMap runs again.
const ItemMapConfigure* Find(int id) { return FirstWhere(*restaurants, &ItemMapConfigure::id_map, id); }

/// What the map table says of a restaurant, or the other value for an unknown one.
template <class Value>
static Value Fact(int id, Value ItemMapConfigure::*fact, Value unknown = {}) {
    const ItemMapConfigure* found = Find(id);
    return found ? found->*fact : unknown;
}

void GetConfigureMap(std::vector<ItemMapConfigure> listItemMap) {
    ids->clear();
    // Has to come before the move below, after which `listItemMap` can't be relied on.
    for (const ItemMapConfigure& restaurant : listItemMap) ids->push_back(restaurant.id_map);
    restaurants = std::move(listItemMap);
}

const std::vector<int>& ListIdMap() { return *ids; }
int GetNumRestaurant() { return static_cast<int>(ids->size()); }

int GetIndexResById(int idRes) {
    const ItemMapConfigure* found = Find(idRes);
    return found ? static_cast<int>(found - restaurants->data()) + 1 : -1;
}

int GetIdRestaurantByIndex(int index) {
    return index >= 0 && index < GetNumRestaurant() ? (*ids)[static_cast<std::size_t>(index)] : -1;
}

int GetFirstRestTaurant() { return ids->empty() ? 1 : ids->front(); }

int GetRestUnlockByIdRest(int idRest) {
    const int index = GetIndexResById(idRest);
    // A position counted from 1 is that of the next restaurant counted from 0: with ids 10, 20 and
    // 30, 20 gives 2, and `ids[2]` is 30. After the last one it is out of range, which gives -1.
    return index < 0 ? -1 : GetIdRestaurantByIndex(index);
}

// In the same list 20 gives 2 - 2 = 0, which is 10, and the first one gives -1.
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
// One star for each stage of each level: 20 levels of 3 stages make 60. An unknown restaurant
// gives 0 * 1 = 0.
int GetTotalStar(int idRest) { return GetMaxLevelRestaurant(idRest) * GetMaxStageRestaurant(idRest); }
int GetTotalStarEarn(int idRest) { return DataManager::GetDataModel().Restaurant(idRest).Stars(); }

bool RestCanPlayNow(int idRest) {
    return DataManager::GetDataModel().Restaurant(idRest).UnlockState() == 1 &&
           (IsFirstRest(idRest) || AssetBundleGamePlay::CheckHasBundleGamePlay(idRest));
}

int GetMapToScroll() {
    const auto last = std::find_if(ids->rbegin(), ids->rend(), RestCanPlayNow);
    return last == ids->rend() ? 0 : *last;
}

// Stops at the first gap, unlike GetMapToScroll: if 1, 2 and 4 can be played but 3 can't, this
// gives 2 and that gives 4. If all can be played, `closed` is the end, and the one before it is
// the last restaurant.
int GetLastRestCanPlayNow() {
    const auto closed = std::ranges::find_if_not(*ids, RestCanPlayNow);
    return closed == ids->begin() ? -1 : *std::prev(closed);
}

int GetKeyRequireToUnlockRest(int idRest) { return Fact(idRest, &ItemMapConfigure::require_key); }

bool CheckEnoughKeyToUnlockRest(int idRest) {
    // An unknown restaurant would require 0 keys and so look affordable; Find rules it out first.
    return Find(idRest) && DataManager::Instance()->GetRestaurantKeys(idRest) >= GetKeyRequireToUnlockRest(idRest);
}

// The first restaurant has none before it, so the answer for it is false.
bool CheckEnoughKeyToUnlockCurrentRest(int idRest) { return CheckEnoughKeyToUnlockRest(GetIdPreviousRest(idRest)); }
// Doesn't look at the keys; the caller has to.
void UpdateKeyUnlockForRest(int idRest) { DataManager::GetDataModel().Restaurant(idRest).SetUnlockState(1); }

void ShowPopupWarring() { ShowMessage("collect_keys_to_unlock"); }

void ShowPopupWait() {
    Log::Error("has orther file downloading");
    ShowMessage("wait_download_finish_previous_res");
}

void ShowMessage(const std::string& content) { UIUtils::ShowMsg("", content, "OK"); }

bool CheckShowStarterPack() {
    if (DataManager::GetDataModel().tutorial.GetInt("tut_sttpack") == 1) return false;
    const LevelConfigure& due = GameConfigManager::Instance()->tableGlobal.showStarterPack;
    // Both must match exactly: if the offer is due at 5 levels, it is gone at 6.
    return due.RestID == levelState->CurrentRestaurant &&
           due.NumLevel == DataManager::Instance()->GetRestaurantLevels(due.RestID);
}

bool CanShowRatePopup() {
    const std::vector<int>& wins = GameConfigManager::Instance()->tableGlobal.countLvRate;
    if (!IsShowTutRate() || IsRate() || wins.empty()) return false;
    const DataManagerBase& store = DataManager::GetDataModel().tutorial;
    // `time_show_rate` picks the entry of `wins` that has to be reached; past the end of the list
    // the last entry goes on counting.
    const int times = std::clamp(store.GetInt("time_show_rate"), 0, static_cast<int>(wins.size()) - 1);
    return store.GetInt("count_show_rate") >= wins[static_cast<std::size_t>(times)];
}

bool IsShowTutRate() { return DataManager::GetDataModel().tutorial.GetInt("tut_rate") == 1; }
bool IsRate() { return DataManager::GetDataModel().tutorial.GetInt("is_rate") == 1; }

void CountLevelRate() {
    DataManagerBase& store = DataManager::GetDataModel().tutorial;
    store.SetInt("count_show_rate", store.GetInt("count_show_rate") + 1);
}

void AddMapLoaded(int idRest) {
    if (!CheckMapLoaded(idRest)) mapLoaded->push_back(idRest);
}
bool CheckMapLoaded(int idRest) { return std::ranges::find(*mapLoaded, idRest) != mapLoaded->end(); }

bool StayOnMap() { return GetCurrentScene() == SceneName::SCENE_MAP; }
std::string GetCurrentScene() { return Scenes::Active(); }
bool CheckLoadMapCorrect(const std::string& key_bundle, int map_id) {
    return key_bundle == AssetBundleSupport::GetPrefabMapByRestId(map_id);
}

}  // namespace APIItemMapSupport
