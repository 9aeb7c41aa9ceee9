#include "framework/util/CalendarNames.h"

#include "engine/base/Log.h"
#include "engine/time/Clock.h"

namespace Korvane::Utilities {

static constexpr double day = 24 * 60 * 60;

static DateTime MondayOf(DateTime time) { return time.Date() + -day * ((time.DayOfWeek() + 6) % 7); }

int GetWeekOfYear(DateTime time) { return ((MondayOf(time) + 3 * day).DayOfYear() - 1) / 7 + 1; }

DateTime FirstDateOfWeek() { return MondayOf(Clock::Now()); }

std::string GetMonthName(int month, int year, std::string_view format) {
    if (month < 1 || month > 12) {
        Log::Error("(GetMonthName) error!");
        return "";
    }
    return DateTime(year > 0 ? year : Clock::Now().Year(), month, 1).Format(format, Culture::Current());
}

}  // namespace Korvane::Utilities
