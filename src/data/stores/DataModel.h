#pragma once

#include "data/stores/DataAchievement.h"
#include "data/stores/DataAppRequest.h"
#include "data/stores/DataCurrency.h"
#include "data/stores/DataDailyTask.h"
#include "data/stores/DataRestaurant.h"
#include "data/stores/DataSocial.h"

/// All save stores of the player. Each reads itself from the settings at first use.
class DataModel {
public:
    DataCurrency currency;
    DataAchievement achievement;
    DataDailyTask dailyTask;
    DataSocial social;
    DataAppRequest dataAppRequest;
    DataManagerBase common{"common"};  ///< small counters and flags
    DataManagerBase dailyBonus{"daily_bonus"};
    DataManagerBase happiness{"happiness"};
    DataManagerBase store{"store"};
    DataManagerBase starterPack{"starter_pack"};
    DataManagerBase tutorial{"tutorial"};
    DataManagerBase unlockState{"unl_state"};
    DataManagerBase downloadKey{"key_downloaded"};  ///< versions of the downloaded content

    /// What a full push carries whole.
    const std::array<DataManagerBase*, 9> listDatas{&common, &achievement, &dailyBonus, &currency,   &happiness,
                                                    &store,  &starterPack, &tutorial,   &unlockState};

    /// Made at the first question for it, so every restaurant has one.
    DataRestaurant& Restaurant(int id);

    /// Reads everything anew, because the settings were rewritten below the stores.
    void LoadAllDatas();
    /// Empties the stores in memory alone; those of restaurants are read anew.
    void ReloadDatas();

private:
    std::map<int, DataRestaurant> restaurants;
};
