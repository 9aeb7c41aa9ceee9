#pragma once

#include <vector>

#include "data/tables/GoalTables.h"
#include "engine/base/Static.h"

/// Draws the tasks of the day: an easy, a normal and a hard one among those that the player can do.
namespace DailyTaskSupport {

inline constexpr int TasksOfADay = 3;
/// Today's tasks, those that there are; none before the first day check.
inline Static<std::vector<DailyModel>> ListDailyTask;
/// Those that are done and of which the player is still to be told.
inline Static<std::vector<DailyModel>> ListRecomentDailyTask;

/// On a new day of the player's calendar there are new tasks; otherwise those of today are found again.
void CheckResetNewDay();
/// These are the tasks of another day, as nothing has drawn new ones yet.
bool IsDayOver();

/// What the task pays. For a hard one that was drawn with the task.
const GameRewards& RewardsOf(const DailyModel& task);

}  // namespace DailyTaskSupport
