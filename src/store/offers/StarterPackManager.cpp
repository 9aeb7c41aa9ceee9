#include "store/offers/StarterPackManager.h"

#include "data/stores/DataManager.h"

namespace StarterPackManager {

void IncreaseLevelFailCount(int resId) {
    DataManagerBase& store = DataManager::GetDataModel().starterPack;
    const std::string key = "level_fail_res" + std::to_string(resId);
    store.SetInt(key, store.GetInt(key) + 1);
}

void ResetStarterPack(int resId) {
    DataManagerBase& store = DataManager::GetDataModel().starterPack;
    const std::string id = std::to_string(resId);
    for (const char* step : {"_3", "_2", "_1"}) store.Delete("show_st_res" + id + step);
    store.Delete("st_timer_res" + id);
    store.Delete("buy_st_res" + id);
}

}  // namespace StarterPackManager
