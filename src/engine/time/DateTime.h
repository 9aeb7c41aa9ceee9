#pragma once

#include <compare>
#include <cstdint>
#include <string>
#include <string_view>

#include "base/Culture.h"

namespace engine {

/// A date and the time of day, to the microsecond, in the years 1 to 9999. It counts as UTC until `ToLocal` turns it
/// into the player's time.
///
///     DateTime end;
///     if (DateTime::ParseExact(event.endsAt, "yyyy/MM/dd HH:mm:ss", end)) ShowCountdown(end - Clock::Now());
class DateTime {
public:
    DateTime() = default;  ///< the earliest: the first moment of the year 1
    DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);
    static DateTime Latest();
    /// Seconds since 1970 began.
    static DateTime FromUnix(double seconds);
    double ToUnix() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int Hour() const;
    int Minute() const;
    int Second() const;
    int Microsecond() const;
    int DayOfWeek() const;  ///< Sunday is 0
    int DayOfYear() const;  ///< the first is 1

    /// The same day at midnight.
    DateTime Date() const;
    /// Stops at the earliest and the latest date.
    DateTime operator+(double seconds) const;
    /// In seconds.
    double operator-(DateTime other) const;
    bool operator==(const DateTime& other) const { return micros == other.micros; }
    auto operator<=>(const DateTime& other) const { return micros <=> other.micros; }

    DateTime ToLocal() const;
    DateTime ToUtc() const;

    /// "yyyy/MM/dd HH:mm:ss". Further parts: `MMM` and `MMMM` for the month's name, `ddd` and `dddd` for that of the
    /// day, `hh` and `tt` for twelve hours, `f` for each place of the fraction; one letter for a number without a
    /// leading 0.
    std::string Format(std::string_view form, std::string_view culture = Culture::Invariant) const;
    /// The short date of the player's culture and the time.
    std::string Text() const;

    // These leave `out` alone when they answer false.
    static bool ParseExact(std::string_view text, std::string_view form, DateTime& out);
    /// Reads 2024/03/07, 2024-03-07, "Thu, 07 Mar 2024" and the short date of the player's culture, alone or with a
    /// time, which may name its zone.
    static bool Parse(std::string_view text, DateTime& out);

private:
    std::int64_t micros = 0;  // since the earliest date
    bool local = false;
};

}  // namespace engine
