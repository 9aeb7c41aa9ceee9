#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "time/DateTime.h"

/// Dates as they are stored and sent, the same in every language: "2024/03/07 18:05:09", or "2024/03/07" for a day.
namespace engine::DateTimeUtils {

std::string ToStringFormatExact(DateTime time);
std::string ToShortDateStringExact(DateTime time);

/// Leaves the value alone when the text is no such date.
bool TryParseExact(std::string_view time, DateTime& returnValue);
/// These give the earliest date then.
bool TryParseExactFormat(std::string_view time, DateTime& returnValue);
bool TryParseExactShortDateFormat(std::string_view time, DateTime& returnValue);

/// For dates out of a save, which older versions wrote in other ways: with single digits, without a time, or as the
/// player's language has it. Leaves the value alone when the text is no date.
bool TryParseSaved(std::string_view time, DateTime& returnValue);
/// The earliest date when the text is none.
DateTime ReadSaved(std::string_view time);
/// From a number of ticks of 100 ns, as old saves hold it; the highest bit marks the player's time.
DateTime FromBinary(std::int64_t binary);

/// With the part of the day that has begun.
double DaysSince(DateTime time);
/// The last second of the player's day, at which daily things end.
DateTime GetTomorrowTimeStamp();
/// Daily things of the save begin anew. The year doesn't count.
inline bool IsOtherDay(DateTime one, DateTime other) {
    return one.Day() != other.Day() || one.Month() != other.Month();
}

}  // namespace engine::DateTimeUtils
