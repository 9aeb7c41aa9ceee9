/*
 * Offers fixed text forms and day calculations on top of `DateTime` and `Clock`. The readers
 * differ in what a failure leaves behind: those that go through `ParseOrEarliest` reset the
 * result, the others leave it alone.
 */
#include "time/DateTimeUtils.h"

#include "time/Clock.h"

namespace engine::DateTimeUtils {

static constexpr double secondsOfDay = 24 * 60 * 60;
static constexpr std::string_view fullTime = "yyyy/MM/dd HH:mm:ss", shortDate = "yyyy/MM/dd";

static bool ParseOrEarliest(std::string_view text, std::string_view form, DateTime& out) {
    out = {};
    return DateTime::ParseExact(text, form, out);
}

std::string ToStringFormatExact(DateTime time) { return time.Format(fullTime); }
std::string ToShortDateStringExact(DateTime time) { return time.Format(shortDate); }

bool TryParseExact(std::string_view time, DateTime& returnValue) {
    return DateTime::ParseExact(time, fullTime, returnValue);
}
bool TryParseExactFormat(std::string_view time, DateTime& returnValue) {
    return ParseOrEarliest(time, fullTime, returnValue);
}
bool TryParseExactShortDateFormat(std::string_view time, DateTime& returnValue) {
    return ParseOrEarliest(time, shortDate, returnValue);
}

bool TryParseSaved(std::string_view time, DateTime& returnValue) { return DateTime::Parse(time, returnValue); }
DateTime ReadSaved(std::string_view time) {
    DateTime read;
    TryParseSaved(time, read);
    return read;
}

DateTime FromBinary(std::int64_t binary) {
    constexpr std::int64_t ticksInSecond = 10'000'000, ticksOnly = (std::int64_t{1} << 62) - 1;
    // The low 62 bits hold the ticks, ten million to a second.
    const std::int64_t ticks = binary & ticksOnly;
    // Whole seconds and the remainder are added separately, because a double can't hold large tick
    // counts exactly: 15,000,000 ticks are 1 + 0.5 seconds.
    const DateTime time = DateTime() + static_cast<double>(ticks / ticksInSecond) +
                          static_cast<double>(ticks % ticksInSecond) / ticksInSecond;
    return binary < 0 ? time.ToLocal() : time;
}

// `time` should be in the player's zone like `Now`; a future one gives a negative number.
double DaysSince(DateTime time) { return (Clock::Now() - time) / secondsOfDay; }
// Gives the last second of the current day, 23:59:59.
DateTime GetTomorrowTimeStamp() { return Clock::Now().Date() + (secondsOfDay - 1); }

}  // namespace engine::DateTimeUtils
