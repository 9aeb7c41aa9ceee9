/*
 * Checks server-based time and the reading and writing of dates. After a sync, the stable times go
 * on from the server's moment by elapsed time, not by the device's date. The date helpers must
 * give the same text in every language and differ in how they treat unreadable input. Tests set
 * the time zone, culture and clock as they need them.
 */
#include "framework/time/TimeUtils.h"

#include <gtest/gtest.h>

#include "engine/base/Culture.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "engine/time/TimeZone.h"
#include "support/TestApp.h"

namespace {

struct Times : testing::Test {
    TestApp app;
};

}  // namespace

TEST_F(Times, FollowTheServerFromTheFirstSignInOn) {
    TimeZone::Set("Asia/Ho_Chi_Minh");
    EXPECT_EQ(TimeUtils::StableServerTime(), Clock::UtcNow());
    EXPECT_EQ(TimeUtils::StableLocalTime(), Clock::Now());

    TimeUtils::SyncServerTime(DateTime(2024, 3, 7, 10));
    // Neither the stopped game time nor the changed device date below may matter: 90 s after 10:00
    // it is 10:01:30, and 17:01:30 in the zone seven hours ahead.
    Clock::SetScale(0);
    app.Run(90);
    Clock::SetUtcNow(DateTime(2030, 1, 1));
    EXPECT_EQ(TimeUtils::StableServerTime(), DateTime(2024, 3, 7, 10, 1, 30));
    EXPECT_EQ(TimeUtils::StableLocalTime(), DateTime(2024, 3, 7, 17, 1, 30));

    TimeUtils::SyncServerTime(DateTime(2024, 3, 7, 12));
    app.Run(1);
    EXPECT_EQ(TimeUtils::StableServerTime(), DateTime(2024, 3, 7, 12, 0, 1));
    // Time slept counts too: an hour of it moves 12:00:01 to 13:00:01.
    Clock::SetSlept(3600);
    EXPECT_EQ(TimeUtils::StableServerTime(), DateTime(2024, 3, 7, 13, 0, 1));
}

TEST_F(Times, AreStoredTheSameInEveryLanguage) {
    // This culture has its own digits and date forms, which must not get into stored text.
    Culture::Set("ar-EG");
    const DateTime time(2024, 1, 5, 7, 8, 9);
    EXPECT_EQ(DateTimeUtils::ToStringFormatExact(time), "2024/01/05 07:08:09");
    EXPECT_EQ(DateTimeUtils::ToShortDateStringExact(time), "2024/01/05");
    DateTime read;
    EXPECT_TRUE(DateTimeUtils::TryParseExactFormat("2024/01/05 07:08:09", read));
    EXPECT_EQ(read, time);
    EXPECT_TRUE(DateTimeUtils::TryParseExactShortDateFormat("2024/01/05", read));
    EXPECT_EQ(read, time.Date());
}

TEST_F(Times, AreReadStrictlyExceptFromOldSaves) {
    const DateTime before(1999, 1, 1);
    DateTime read = before;
    EXPECT_FALSE(DateTimeUtils::TryParseExact("2024/1/5 07:08:09", read));
    // On failure TryParseExact leaves the output as it was, whereas TryParseExactFormat resets it
    // to the default date.
    EXPECT_EQ(read, before);
    EXPECT_FALSE(DateTimeUtils::TryParseExactFormat("2024/1/5 07:08:09", read));
    EXPECT_EQ(read, DateTime());
    // The last form puts the month first, so 1/5 is the fifth of January.
    for (const char* text : {"2024/1/5 7:8:9", "2024/01/05 07:08:09", "1/5/2024 7:08:09 AM"}) {
        EXPECT_TRUE(DateTimeUtils::TryParseSaved(text, read)) << text;
        EXPECT_EQ(read, DateTime(2024, 1, 5, 7, 8, 9)) << text;
    }
    EXPECT_TRUE(DateTimeUtils::TryParseSaved("2024/1/5", read));
    EXPECT_FALSE(DateTimeUtils::TryParseSaved("soon", read));
    EXPECT_EQ(read, DateTime(2024, 1, 5));
    // The number counts steps of 100 ns from the start of year 1; the remainder past midnight is 9
    // s.
    EXPECT_EQ(DateTimeUtils::FromBinary(638'400'096'090'000'000), DateTime(2024, 1, 5) + 9);
}

TEST_F(Times, DailyThingsEndWithThePlayersDay) {
    TimeZone::Set("Asia/Ho_Chi_Minh");
    // In this zone it is already one second past midnight on 8 March, so the day ends on the 8th
    // and not on the 7th.
    Clock::SetUtcNow(DateTime(2024, 3, 7, 17, 0, 1));
    EXPECT_EQ(DateTimeUtils::ToStringFormatExact(DateTimeUtils::GetTomorrowTimeStamp()), "2024/03/08 23:59:59");
}
