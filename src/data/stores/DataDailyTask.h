#pragma once

#include "data/stores/GoalStore.h"
#include "data/stores/StoredValue.h"

struct ModelDailyTaskData {
    int id = 0;
    int Score = 0;
    int IsClaim = 0;   ///< 1 once its reward was claimed
    int Recoment = 0;  ///< 1 once the player was told that it is done

    void Fields(auto& f) { f("id", id)("sc", Score)("ic", IsClaim)("ir", Recoment); }
};

/// How far the player is with the tasks of the day. It stays on the device: the server doesn't hear of it.
class DataDailyTask final : public GoalStore<ModelDailyTaskData> {
public:
    DataDailyTask();

    STORED(std::string, DayBegan, "td");
    STORED(int, HardReward, "rh");  ///< which of its rewards the hard task pays
    STORED(int, ClaimsToday, "ccd");
    STORED(int, FullDays, "cad");  ///< on which all tasks were claimed, since the last box
    STORED(std::string, LastFullDay, "dcd");

    void SetClaim(int id, int value);
};
