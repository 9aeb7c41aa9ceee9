/*
 * Pins down the exact texts for durations and ages, mostly as tables of seconds and expected
 * strings. The functions differ in which units they show, how they pad them and what they do with
 * zero, so similar inputs give different texts. Most cases sit on or beside a limit such as 60,
 * 3600 or 86400. The ages also need a running app, since they are measured against a clock.
 */
#include "framework/time/DurationTexts.h"

#include <gtest/gtest.h>

#include "engine/time/Clock.h"
#include "framework/time/TimeUtils.h"
#include "support/TestApp.h"

TEST(DurationTexts, CountdownsShowTwoUnits) {
    const struct {
        int seconds;
        const char *timer, *event, *heart;
    } cases[]{{-5, "00m00s", "00m 00s", "00m00s"},
              {0, "00m00s", "00m 00s", "00m00s"},
              {5, "05s", "05s", "00:05"},
              {59, "59s", "59s", "00:59"},
              {60, "01m:00", "01m 00", "01:00"},
              {125, "02m:05", "02m 05", "02:05"},
              {3725, "01h:02", "01h 02", "01h:02"},
              {86399, "23h:59", "23h 59", "23h:59"},
              {86400, "01d:00h", "1d 00h", "01d:00h"},
              {90061, "01d:01h", "1d 01h", "01d:01h"}};
    for (const auto& each : cases) {
        EXPECT_EQ(CountDownTimeUtil::GetTimeString(each.seconds), each.timer);
        EXPECT_EQ(CountDownTimeUtil::GetTimeEvent(each.seconds), each.event);
        EXPECT_EQ(CountDownTimeUtil::GetTimerHeart(each.seconds), each.heart);
    }
}

TEST(DurationTexts, LeaveOutWhatIsNone) {
    // Units that are zero are left out, so zero seconds give an empty text. Days aren't used:
    // 90000 s are 25 hours.
    const std::pair<int, const char*> cases[]{{3661, "1h1m1s"}, {60, "1m"},  {3600, "1h"}, {5400, "1h30m"},
                                              {36000, "10h"},   {45, "45s"}, {0, ""},      {90000, "25h"}};
    for (const auto& [seconds, text] : cases) EXPECT_EQ(GameUtils::GetTimeString(seconds), text);
}

TEST(DurationTexts, FollowAFormat) {
    const struct {
        const char* format;
        int seconds;
        // A unit is reduced only by the next larger one if the format has it. 90000 s in days and
        // minutes give 1 and 1500, as the minutes still contain the whole day. The letter after a
        // placeholder is plain text: %hh followed by h gives 01h.
        const char* text;
    } cases[]{{"%hhh:%mmm", 3725, "01h:02m"},  {"%mmm:%sss", 125, "02m:05s"}, {"%mmm:%sss", 59, "00m:59s"},
              {"%ddd:%hhh", 90000, "01d:01h"}, {"%sss", 125, "125s"},         {"%hhh:%mmm", 90000, "25h:00m"},
              {"%h:%mm", 3725, "1:02"},        {"%dd %mm", 90000, "01 1500"}, {"%mm:%ss.%ms", 61, "01:01.0"}};
    for (const auto& each : cases) EXPECT_EQ(GameUtils::GetTimeString(each.format, each.seconds), each.text);

    // Fractions are cut, so half a second gives nothing. Days appear only beyond 86400 s: exactly
    // one day is still 24h:00m.
    const std::pair<double, const char*> spans[]{{0.5, ""},           {59, "59s"},           {60.9, "01m:00s"},
                                                 {3600, "01h:00m"},   {86400, "24h:00m"},    {86401, "01d:00h"},
                                                 {108000, "01d:06h"}, {1e10, "115740d:17h"}, {-3, ""}};
    for (const auto& [span, text] : spans) EXPECT_EQ(GameUtils::GetTimeStringByTimeSpan(span), text);
}

TEST(DurationTexts, ShowEmptyUnitsWhenAskedTo) {
    using Korvane::Utilities::GetTimeSpanString;
    EXPECT_EQ(GetTimeSpanString(3725), "1h 2m 5s");
    EXPECT_EQ(GetTimeSpanString(90061), "1d 1h 1m");
    EXPECT_EQ(GetTimeSpanString(0), "0s");
    // The flags ask for days, hours and minutes even when these are zero. Asking for hours brings
    // the minutes along, as in 0h 0m 59s.
    EXPECT_EQ(GetTimeSpanString(0, false, false, true), "0m");
    EXPECT_EQ(GetTimeSpanString(59, false, true), "0h 0m 59s");
    EXPECT_EQ(GetTimeSpanString(60, true), "0d 0h 1m");
}

TEST(DurationTexts, TellAnAge) {
    TestApp app;
    constexpr double minute = 60, hour = 3600, day = 86400;
    // Each unit begins just past its limit: 60 s still count as seconds and leave 0 of them, while
    // 61 s are a minute. An age in the future reads as one second.
    const std::pair<double, const char*> cases[]{
        {-3, "1 second ago"},          {0, "0 seconds ago"},         {59, "59 seconds ago"},
        {minute, "0 seconds ago"},     {minute + 1, "a minute ago"}, {2 * minute, "2 minutes ago"},
        {hour, "a minute ago"},        {hour + 1, "an hour ago"},    {5 * hour, "5 hours ago"},
        {day, "an hour ago"},          {day + 1, "yesterday"},       {30 * day, "30 days ago"},
        {30 * day + 1, "a month ago"}, {59 * day, "a month ago"},    {90 * day, "3 months ago"},
        {365 * day + 1, "a year ago"}, {800 * day, "2 years ago"}};
    // TimeAgo measures from the device's clock and TimeAgo2 from the server's, so the server time
    // has to be set as well.
    TimeUtils::SyncServerTime(DateTime(2024, 6, 1));
    for (const auto& [age, text] : cases) {
        EXPECT_EQ(GameUtils::TimeAgo(Clock::Now() + -age), text);
        EXPECT_EQ(GameUtils::TimeAgo2(TimeUtils::StableServerTime() + -age), text);
    }
    EXPECT_EQ(GameUtils::TimeAgo(DateTime()), "2024 years ago");
}
