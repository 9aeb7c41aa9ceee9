#pragma once

/// Draws the tasks of the day.
namespace DailyTaskSupport {

/// On a new day there are new tasks.
inline void CheckResetNewDay() {}

}  // namespace DailyTaskSupport
