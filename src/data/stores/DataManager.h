#pragma once

#include "data/stores/DataModel.h"
#include "framework/core/Singleton.h"

/// Holds the player's save: `DataManager::GetDataModel().common.GetInt("wdc")`.
class DataManager final : public SingletonPersistent<DataManager> {
public:
    static DataModel& GetDataModel() { return Instance()->dataModel; }

private:
    DataModel dataModel;
};
