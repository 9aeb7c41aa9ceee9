#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "map/rules/APIItemMapSupport.h"

namespace DataSyncUtils {

std::string ToJson() {
    JsonValue all = JsonValue::Object();
    const auto add = [&](const auto& map) { all.Set(map.StorageKey(), JsonValue::Object{{"ch", map.ToJson()}}); };
    const auto addStore = [&](const DataManagerBase& store) {
        add(store.intValues);
        add(store.floatValues);
        add(store.stringValues);
    };

    DataModel& model = DataManager::GetDataModel();
    add(model.achievement.records);
    for (const DataManagerBase* store : model.listDatas) addStore(*store);
    for (const int id : APIItemMapSupport::ListIdMap()) {
        const DataRestaurant& restaurant = model.Restaurant(id);
        addStore(restaurant);
        all.Set(restaurant.dataUpgrade.StorageKey(),
                JsonValue::Object{{"ch", restaurant.dataUpgrade.UpgradeDataToJson()}});
        addStore(restaurant.dataLevelStage);
    }
    return ToText(all);
}

}  // namespace DataSyncUtils
