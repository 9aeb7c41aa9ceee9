#pragma once

#include "simulation/level/BoostType.h"

/// Counts what the player does towards the achievements, and passes it on to the daily tasks.
namespace AchievementManager {

/// A level was won.
void LevelWinEvent(int idRestaurant, int level, int stage, int coinEarn, bool isReplay, int numCus);
/// A booster was spent.
void CountUseBoost(BOOST_TYPE boostType);

/// The restaurant's stars were set from outside: what counts them begins anew.
void ForceSetAchievementStar(int idRes);

/// Begins a new day for the achievement of that id, if the last one is over; -1 stands for that of a day's stars.
void CheckResetDateTimeAchievement(int idAchievement, bool isClaim);
/// Forgets the stars of another day.
void ResetScoreCurrentDay();

}  // namespace AchievementManager
