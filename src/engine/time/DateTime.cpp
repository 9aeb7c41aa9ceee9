/*
 * Stores a date as one count of microseconds since the year 1 began and works out the calendar
 * parts on request. The constructor and `operator+` keep the count between 0 and `latest`, which
 * the divisions and remainders in the getters rely on. The `local` flag only tells `ToLocal` and
 * `ToUtc` whether there is something to convert; differences ignore it, so both dates should be in
 * the same zone.
 */
#include "time/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>

#include "base/Error.h"
#include "time/TimeZone.h"

namespace engine {

using std::chrono::sys_days;
using std::chrono::year_month_day;

static constexpr std::int64_t microsOfSecond = 1'000'000, microsOfDay = 86400 * microsOfSecond;
static constexpr sys_days firstDay = std::chrono::year(1) / 1 / 1, dayAfterLast = std::chrono::year(10000) / 1 / 1;
static constexpr std::int64_t latest = (dayAfterLast - firstDay).count() * microsOfDay - 1;

static sys_days DayOf(std::int64_t micros) { return firstDay + std::chrono::days(micros / microsOfDay); }
static year_month_day CalendarOf(std::int64_t micros) { return DayOf(micros); }

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
    const year_month_day date(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                              std::chrono::day(static_cast<unsigned>(day)));
    const auto isIn = [](int value, int least, int most) { return value >= least && value <= most; };
    // The ints themselves are checked because the chrono types are narrower and could turn a wrong
    // number into a valid one. `date.ok()` then refuses days such as 30 February.
    if (!isIn(year, 1, 9999) || !isIn(month, 1, 12) || !isIn(day, 1, 31) || !date.ok() || !isIn(hour, 0, 23) ||
        !isIn(minute, 0, 59) || !isIn(second, 0, 59)) {
        throw Error("there is no such date or time");
    }
    // The second day of year 1 at 00:01:00 gives 1 * 86,400,000,000 + 60 * 1,000,000 =
    // 86,460,000,000.
    micros = (sys_days(date) - firstDay).count() * microsOfDay + ((hour * 60 + minute) * 60 + second) * microsOfSecond;
}

DateTime DateTime::Latest() {
    DateTime date;
    date.micros = latest;
    return date;
}

DateTime DateTime::FromUnix(double seconds) { return DateTime(1970, 1, 1) + seconds; }
double DateTime::ToUnix() const { return ToUtc() - DateTime(1970, 1, 1); }

int DateTime::Year() const { return static_cast<int>(CalendarOf(micros).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(micros).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(micros).day())); }
int DateTime::Hour() const { return static_cast<int>(micros / microsOfSecond / 3600 % 24); }
int DateTime::Minute() const { return static_cast<int>(micros / microsOfSecond / 60 % 60); }
int DateTime::Second() const { return static_cast<int>(micros / microsOfSecond % 60); }
int DateTime::Microsecond() const { return static_cast<int>(micros % microsOfSecond); }
int DateTime::DayOfWeek() const { return static_cast<int>(std::chrono::weekday(DayOf(micros)).c_encoding()); }

int DateTime::DayOfYear() const {
    const sys_days newYear = CalendarOf(micros).year() / 1 / 1;
    return static_cast<int>((DayOf(micros) - newYear).count()) + 1;
}

DateTime DateTime::Date() const {
    DateTime date = *this;
    date.micros -= micros % microsOfDay;
    return date;
}

DateTime DateTime::operator+(double seconds) const {
    constexpr double most = latest;
    // Limited before rounding, since `llround` has no defined result for a number beyond 64 bits.
    // The sum below can't overflow either, as both parts are at most about `latest` in size.
    const double way = std::fmax(-most, std::fmin(most, seconds * microsOfSecond));
    DateTime date = *this;
    date.micros = std::clamp<std::int64_t>(micros + std::llround(way), 0, latest);
    return date;
}

double DateTime::operator-(DateTime other) const { return static_cast<double>(micros - other.micros) / microsOfSecond; }

DateTime DateTime::ToLocal() const {
    if (local) return *this;
    // The offset is looked up by the UTC moment here, but by the local time in `ToUtc`, because
    // each has only its own side to go by.
    DateTime date = *this + TimeZone::AheadAtUtc(*this - DateTime(1970, 1, 1));
    date.local = true;
    return date;
}

DateTime DateTime::ToUtc() const {
    if (!local) return *this;
    DateTime date = *this + -TimeZone::AheadAtLocal(*this - DateTime(1970, 1, 1));
    date.local = false;
    return date;
}

}  // namespace engine
