#pragma once

#include "data/stores/GoalStore.h"

struct ModelAchievementData {
    int id = 0;
    int Score = 0;
    int Step = 0;  ///< how many of its rewards were claimed
    int ClaimStep = 0;
    int Recoment = 0;  ///< how far the player was told of rewards to claim

    void Fields(auto& f) { f("id", id)("sc", Score)("st", Step)("cs", ClaimStep)("rm", Recoment); }
};

/// How far the player is with the achievements.
class DataAchievement final : public GoalStore<ModelAchievementData> {
public:
    DataAchievement();

    void AddStep(int id);
    void SetClaimStep(int id, int claimStep);
    void SetStep(int id, int step);
};
