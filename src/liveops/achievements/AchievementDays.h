#pragma once

/// Achievements that go by the days of the player's calendar: the stars of one day, and happiness without a long break.
namespace AchievementDays {

/// A star was earned just now.
void CountStar();
/// All happiness tasks are done just now.
void NoteHappiness();

}  // namespace AchievementDays
