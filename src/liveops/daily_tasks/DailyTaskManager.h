#pragma once

#include "liveops/daily_tasks/DailyTaskCounters.h"

struct DailyModel;

/// Counts what the player does for the tasks of the day, pays what is done, and opens the big box after so many days on
/// which all of it was claimed.
namespace DailyTaskManager {

/// Days with all tasks claimed until the box opens.
inline constexpr int DaysToBox = 7;
/// How many there are.
int FullDays();

void Count(DailyCounter counter, int amount = 1);
/// A level was lost or left: wins in a row begin anew, unless there were enough of them.
void ResetScoreWinArrow();

/// The reward waits, or it was claimed.
bool IsReached(const DailyModel& task);
bool CanClaim(const DailyModel& task);
/// Pays the task. False when there is nothing to claim.
bool ClickClaimEvent(const DailyModel& task);
bool DailyTaskHasClaim();

// Of what is done the player is told on the map, once.
/// Finds the tasks for that.
void CheckRecomentDailyTask();
bool IsShowAlertPopup();
/// The player knows of all of them.
void SetRecomentForList();

}  // namespace DailyTaskManager
