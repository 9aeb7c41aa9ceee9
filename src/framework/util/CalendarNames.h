#pragma once

#include <string>
#include <string_view>

#include "engine/time/DateTime.h"

namespace Korvane::Utilities {

/// As ISO 8601 counts: a week begins on Monday and belongs to the year in which its Thursday lies.
int GetWeekOfYear(DateTime time);
/// The Monday of the player's current week.
DateTime FirstDateOfWeek();
/// In the player's language: "MMMM" gives "March". The current year when none is given; none and a logged error when
/// there is no such month.
std::string GetMonthName(int month, int year, std::string_view format);

}  // namespace Korvane::Utilities
