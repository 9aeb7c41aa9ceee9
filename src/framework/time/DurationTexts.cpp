/*
 * Turns numbers of seconds into short texts, for time that is left and for time that has passed.
 * Most functions split the number with Duration and then pick the units to show. Countdown does so
 * with a Style, Ago with a table of limits. The GetTimeString that takes a format works on
 * placeholders instead, and GetTimeStringByTimeSpan chooses such a format by size.
 */
#include "framework/time/DurationTexts.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "framework/time/TimeUtils.h"

namespace {

constexpr int Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

struct Duration {
    int days, hours, minutes, seconds;

    // Each field is what the larger units leave over: 90061 seconds are 1 day, 1 hour, 1 minute
    // and 1 second. Division truncates towards zero, so a negative number gives fields that are
    // negative or zero.
    explicit Duration(std::int64_t all)
        : days(static_cast<int>(all / Day)),
          hours(static_cast<int>(all / Hour % 24)),
          minutes(static_cast<int>(all / Minute % 60)),
          seconds(static_cast<int>(all % Minute)) {}
};

/// The texts of one kind of countdown, by the largest unit that is left; each shows that one and the next.
struct Style {
    // The formats for days, hours and minutes take two numbers, the one for seconds takes one, and
    // `over` is shown as it stands.
    const char *days, *hours, *minutes, *seconds, *over;
};
constexpr Style Timer{"%02dd:%02dh", "%02dh:%02d", "%02dm:%02d", "%02ds", "00m00s"};
constexpr Style EventTime{"%dd %02dh", "%02dh %02d", "%02dm %02d", "%02ds", "00m 00s"};
constexpr Style HeartTimer{"%02dd:%02dh", "%02dh:%02d", "%02d:%02d", "00:%02d", "00m00s"};

// A format with a single placeholder is fine: snprintf ignores the surplus argument. Longer
// results would be cut to the buffer.
std::string Fill(const char* format, int first, int second = 0) {
    char text[32];
    std::snprintf(text, sizeof text, format, first, second);
    return text;
}

std::string Countdown(const Style& style, int seconds) {
    // 93784 seconds are 1 day, 2 hours, 3 minutes and 4 seconds; Timer shows "01d:02h" and drops
    // the rest. Zero and negative numbers pass all the checks and end at `over`.
    const Duration left(seconds);
    if (left.days > 0) return Fill(style.days, left.days, left.hours);
    if (left.hours > 0) return Fill(style.hours, left.hours, left.minutes);
    if (left.minutes > 0) return Fill(style.minutes, left.minutes, left.seconds);
    if (left.seconds > 0) return Fill(style.seconds, left.seconds);
    return style.over;
}

std::string Ago(double span) {
    const Duration past(static_cast<std::int64_t>(span));
    if (span <= Minute) {
        // A moment 5 seconds ahead of the clock reads "1 second ago" instead of a negative age.
        const int seconds = past.seconds < 0 ? 1 : past.seconds;
        return std::to_string(seconds) + (seconds == 1 ? " second ago" : " seconds ago");
    }

    // An age of up to `most` seconds is told in this unit.
    const struct {
        double most;
        // `count` is the age in a field of Duration, and `inUnit` tells how many of those make one
        // of the unit: months are counted as 30 days, years as 365.
        int count, inUnit;
        const char *one, *many;
    } units[]{{Hour, past.minutes, 1, "a minute ago", " minutes ago"},
              {Day, past.hours, 1, "an hour ago", " hours ago"},
              {30.0 * Day, past.days, 1, "yesterday", " days ago"},
              {365.0 * Day, past.days, 30, "a month ago", " months ago"},
              {HUGE_VAL, past.days, 365, "a year ago", " years ago"}};
    // The last limit is infinite, so the search always ends inside the table.
    const auto* unit = units;
    while (span > unit->most) ++unit;
    // Below two whole units the fixed wording is used: 45 days are "a month ago", while 75 days
    // give 75 / 30, "2 months ago".
    return unit->count < 2 * unit->inUnit ? unit->one : std::to_string(unit->count / unit->inUnit) + unit->many;
}

}  // namespace

namespace CountDownTimeUtil {

// The three differ only in their style: 125 seconds become "02m:05" here, "02m 05" for events and
// "02:05" for hearts.
std::string GetTimeString(int seconds) { return Countdown(Timer, seconds); }
std::string GetTimeEvent(int seconds) { return Countdown(EventTime, seconds); }
std::string GetTimerHeart(int seconds) { return Countdown(HeartTimer, seconds); }

}  // namespace CountDownTimeUtil

namespace GameUtils {

std::string GetTimeString(int numberSeconds) {
    const Duration duration(numberSeconds);
    std::string text;
    const auto add = [&](int number, char unit) {
        if (number != 0) text += std::to_string(number) + unit;
    };
    // Hours take the whole number instead of the field, as no days are shown: 90061 seconds give
    // "25h1m1s". Units that are zero are left out, so 0 seconds give an empty text.
    add(numberSeconds / Hour, 'h');
    add(duration.minutes, 'm');
    add(duration.seconds, 's');
    return text;
}

std::string GetTimeString(std::string format, std::int64_t seconds) {
    const struct {
        char letter;
        int length, inLarger;
    } units[]{{'d', Day, 1}, {'h', Hour, 24}, {'m', Minute, 60}, {'s', 1, 60}};

    bool largerShown = false;
    // Goes from the largest unit to the smallest, because each one needs to know whether the one
    // before it is in the format.
    for (const auto& unit : units) {
        const std::string one{'%', unit.letter}, two = one + unit.letter;
        // The doubled letter is looked for first, since "%h" is also found inside "%hh".
        const bool inTwoDigits = format.find(two) != std::string::npos;
        std::int64_t number = seconds / unit.length;
        // A unit is reduced only when the next larger one is shown: 90000 seconds are 25 in "%h",
        // but 1 and 1 in "%d %h".
        if (largerShown) number %= unit.inLarger;
        largerShown = inTwoDigits || format.find(one) != std::string::npos;
        format =
            Replace(format, inTwoDigits ? two : one, (inTwoDigits && number <= 9 ? "0" : "") + std::to_string(number));
    }
    return Replace(format, "%ms", std::to_string(largerShown ? 0 : seconds * 1000));
}

std::string GetTimeStringByTimeSpan(double timeSpan) {
    // Of three equal letters the first two belong to the placeholder and the third stays as the
    // unit: 3725 seconds turn "%hhh:%mmm" into "01h:02m". Less than a second gives an empty text.
    const char* format = timeSpan > Day       ? "%ddd:%hhh"
                         : timeSpan >= Hour   ? "%hhh:%mmm"
                         : timeSpan >= Minute ? "%mmm:%sss"
                         : timeSpan >= 1      ? "%sss"
                                              : "";
    return GetTimeString(format, static_cast<std::int64_t>(timeSpan));
}

// This one measures against the local Clock, TimeAgo2 against the stable server time, so the date
// should come from the matching source.
std::string TimeAgo(DateTime dateTime) { return Ago(Clock::Now() - dateTime); }
std::string TimeAgo2(DateTime dateTime) { return Ago(TimeUtils::StableServerTime() - dateTime); }

}  // namespace GameUtils

namespace Korvane::Utilities {

std::string GetTimeSpanString(int seconds, bool showDays, bool showHours, bool showMinutes) {
    // Negative numbers are treated as 0.
    const Duration duration(std::max(seconds, 0));
    std::string text;
    const auto add = [&](int number, const char* unit, bool always) {
        if (number > 0 || always) text += std::to_string(number) + unit;
    };
    add(duration.days, "d ", showDays);
    // A flag forces its own unit and the smaller ones down to minutes: 3605 seconds give "1h 5s"
    // without flags and "1h 0m 5s" with showHours.
    add(duration.hours, "h ", showDays || showHours);
    add(duration.minutes, "m ", showDays || showHours || showMinutes);
    // Seconds are dropped from a full day on. Below that they appear even as zero if nothing else
    // does, so 0 without flags gives "0s".
    if (duration.days == 0) add(duration.seconds, "s ", text.empty());
    // Takes off the trailing space. The text can't be empty here: either the days or, at the
    // latest, the seconds have added something.
    text.pop_back();
    return text;
}

}  // namespace Korvane::Utilities
