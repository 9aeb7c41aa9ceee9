/*
 * Creates restaurants on demand and passes reloads on to the stores.
 */
#include "data/stores/DataModel.h"

// An existing restaurant is left as it is. References stay valid when others are added, as a
// `std::map` doesn't move its elements.
DataRestaurant& DataModel::Restaurant(int id) { return restaurants.try_emplace(id, id).first->second; }

void DataModel::LoadAllDatas() {
    for (DataManagerBase* each : listDatas) each->LoadAllDatas();
    // These stores are not in `listDatas`, so they have to be named here.
    for (DataManagerBase* each : std::initializer_list<DataManagerBase*>{&dailyTask, &social, &downloadKey})
        each->LoadAllDatas();
    dataAppRequest.Load();
    for (auto& [id, restaurant] : restaurants) restaurant.LoadAllDatas();
}

void DataModel::ReloadDatas() {
    for (DataManagerBase* each : std::initializer_list<DataManagerBase*>{
             &common, &achievement, &dailyBonus, &currency, &social, &happiness, &store, &dailyTask, &tutorial})
        each->LoadAllDatas("{}", "{}", "{}");
    for (auto& [id, restaurant] : restaurants) restaurant.LoadAllDatas();
}
