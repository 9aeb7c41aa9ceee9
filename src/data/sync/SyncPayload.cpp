/*
 * Builds the text of the whole save from the stores in memory, first those listed in the model,
 * then those of each restaurant. Under each settings key stands an object whose "ch" is the JSON
 * text of that store; deletions aren't listed.
 */
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "data/tables/APIItemMapSupport.h"

namespace DataSyncUtils {

std::string ToJson(bool withDecorations) {
    JsonValue all = JsonValue::Object();
    const auto add = [&](const std::string& storageKey, std::string text) {
        all.Set(storageKey, JsonValue::Object{{"ch", std::move(text)}});
    };
    const auto addMaps = [&](const auto&... maps) { (add(maps.StorageKey(), maps.ToJson()), ...); };

    DataModel& model = DataManager::GetDataModel();
    for (const DataManagerBase* store : model.listDatas) {
        // The list holds base pointers, which don't show the achievement records, so that store is
        // recognised by its address.
        if (store == &model.achievement) addMaps(model.achievement.records);
        addMaps(store->intValues, store->stringValues, store->floatValues);
    }
    for (const int id : APIItemMapSupport::ListIdMap()) {
        const DataRestaurant& restaurant = model.Restaurant(id);
        const DataManagerBase& stages = restaurant.dataLevelStage;
        addMaps(restaurant.intValues, restaurant.floatValues, restaurant.stringValues);
        add(restaurant.dataUpgrade.StorageKey(), restaurant.dataUpgrade.UpgradeDataToJson());
        addMaps(stages.intValues, stages.floatValues, stages.stringValues);
        // When they are left out, ClearSyncDatas(true) notes them for the next push of changes.
        if (withDecorations) addMaps(restaurant.dataDecorate);
    }
    return ToText(all);
}

}  // namespace DataSyncUtils
