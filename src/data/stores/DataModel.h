#pragma once

#include "data/stores/DataManagerBase.h"

/// All save stores of the player. Each reads itself from the settings at first use.
class DataModel {
public:
    DataManagerBase common{"common"};  ///< small counters and flags
    DataManagerBase dailyBonus{"daily_bonus"};
    DataManagerBase happiness{"happiness"};
    DataManagerBase store{"store"};
    DataManagerBase starterPack{"starter_pack"};
    DataManagerBase tutorial{"tutorial"};
    DataManagerBase unlockState{"unl_state"};
    DataManagerBase downloadKey{"key_downloaded"};  ///< versions of the downloaded content
};
