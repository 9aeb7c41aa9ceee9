#pragma once

#include "engine/time/DateTime.h"

/// The store gives something away each day to those who have won two levels.
namespace StoreGiftManager {

DateTime GetDailyGiftTime();
/// Today's gift was not taken yet.
bool IsPassDays();
bool HasReward();

/// A level was won.
void IncreaseLevelWin();
/// An earned gift lapses with its day.
void ResetLevelWinIfDayPassed();

// When the gift is taken
void SaveTimeRewards();
void ResetLevel();
void SaveTimeReset();

}  // namespace StoreGiftManager
