/*
 * Checks dates from their parts and arithmetic to time zones, the clock, formatting and parsing.
 * The fixture's App gives each test a fresh culture and time zone, so tests may change both
 * without restoring them. Many checks format a date with one full pattern and compare the text,
 * which shows all parts down to the second at once.
 */
#include "time/DateTime.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"
#include "time/Clock.h"
#include "time/TimeZone.h"

using namespace engine;

static constexpr std::string_view full = "yyyy/MM/dd HH:mm:ss";

namespace {

class DateTimes : public testing::Test {
protected:
    App app;  // a fresh culture and time zone
};

}  // namespace

TEST_F(DateTimes, HaveParts) {
    const DateTime date = DateTime(2024, 2, 29, 18, 5, 9) + 0.25;
    EXPECT_EQ(date.Year(), 2024);
    EXPECT_EQ(date.Month(), 2);
    EXPECT_EQ(date.Day(), 29);
    EXPECT_EQ(date.Hour(), 18);
    EXPECT_EQ(date.Minute(), 5);
    EXPECT_EQ(date.Second(), 9);
    EXPECT_EQ(date.Microsecond(), 250000);
    // Days count from Sunday as 0, so this Thursday is 4. The day of the year starts at 1: 31 + 29
    // = 60.
    EXPECT_EQ(date.DayOfWeek(), 4);
    EXPECT_EQ(date.DayOfYear(), 60);
    EXPECT_EQ(date.Date(), DateTime(2024, 2, 29));
    EXPECT_THROW(DateTime(2023, 2, 29), Error);
    EXPECT_THROW(DateTime(2023, 0, 1), Error);
    EXPECT_THROW(DateTime(10000, 1, 1), Error);
    EXPECT_THROW(DateTime(2023, 1, 1, 24), Error);
}

TEST_F(DateTimes, AreCountedInSecondsFromTheYear1To9999) {
    const DateTime now(2024, 3, 7, 12);
    // Two days and not one, because 2024 has a 29 February.
    EXPECT_EQ(DateTime(2024, 3, 1) - DateTime(2024, 2, 28), 2 * 86400);
    EXPECT_EQ((now + -86400.5).Format("yyyy/MM/dd HH:mm:ss.ff"), "2024/03/06 11:59:59.50");
    EXPECT_LT(DateTime() - now, 0);
    EXPECT_GT(DateTime::Latest() - now, 0);
    EXPECT_EQ(DateTime().Format(full), "0001/01/01 00:00:00");
    EXPECT_EQ(DateTime::Latest().Format(full), "9999/12/31 23:59:59");
    // Sums beyond the range stop at the latest or earliest date instead of overflowing or
    // throwing.
    EXPECT_EQ(now + 1e300, DateTime::Latest());
    EXPECT_EQ(DateTime() + -1, DateTime());
    EXPECT_EQ(DateTime::FromUnix(1709834709).Format(full), "2024/03/07 18:05:09");
    EXPECT_EQ(DateTime(2024, 3, 7, 18, 5, 9).ToUnix(), 1709834709);
}

TEST_F(DateTimes, FollowTheTimeZone) {
    TimeZone::Set("Europe/Paris");
    // One second apart: at 01:00 UTC on this day clocks in Paris jump from 02:00 to 03:00.
    const DateTime winter = DateTime(2024, 3, 31, 0, 59, 59).ToLocal(), summer = DateTime(2024, 3, 31, 1).ToLocal();
    EXPECT_EQ(winter.Format(full), "2024/03/31 01:59:59");
    EXPECT_EQ(summer.Format(full), "2024/03/31 03:00:00");
    // A date knows whether it is local, so converting it again doesn't shift it twice.
    EXPECT_EQ(summer.ToLocal(), summer);
    EXPECT_EQ(summer.ToUtc(), DateTime(2024, 3, 31, 1));
    EXPECT_EQ(summer.ToUnix(), DateTime(2024, 3, 31, 1).ToUnix());
    TimeZone::Set("America/New_York");
    // New York is behind UTC, so the result would fall before the year 1; it stays at the earliest
    // date.
    EXPECT_EQ(DateTime().ToLocal(), DateTime());
    EXPECT_THROW(TimeZone::Set("Europe/Atlantis"), Error);
}

TEST_F(DateTimes, GoOnWithTheClock) {
    EXPECT_GT(Clock::UtcNow(), DateTime(2024, 1, 1));
    TimeZone::Set("Asia/Ho_Chi_Minh");
    Clock::SetUtcNow(DateTime(2024, 12, 31, 16, 59, 59));
    // A scale of 0 doesn't stop the date: 16:59:59 and 1.5 s make 17:00:00.5, which is already the
    // new year at UTC+7.
    Clock::SetScale(0);
    app.Step(1.5);
    EXPECT_EQ(Clock::UtcNow(), DateTime(2024, 12, 31, 17) + 0.5);
    EXPECT_EQ(Clock::Now().Date(), DateTime(2025, 1, 1));
    // Takes a local date and converts it, so the clock isn't moved by seven hours.
    Clock::SetUtcNow(Clock::Now());
    EXPECT_EQ(Clock::UtcNow(), DateTime(2024, 12, 31, 17) + 0.5);
}

TEST_F(DateTimes, AreWrittenInAForm) {
    const DateTime date(2024, 3, 7, 0, 5, 9);
    const std::pair<const char*, const char*> cases[] = {
        {"yyyy/MM/dd HH:mm:ss", "2024/03/07 00:05:09"},
        {"d.M.yy H:m:s", "7.3.24 0:5:9"},
        {"dddd, d MMMM", "Thursday, 7 March"},
        {"ddd MMM", "Thu Mar"},
        {"hh:mm tt", "12:05 AM"},
        {"'day' d", "day 7"},
    };
    for (const auto& [form, text] : cases) EXPECT_EQ(date.Format(form), text);
    EXPECT_EQ(date.Format("dddd, d MMMM", "fr-FR"), "jeudi, 7 mars");
    EXPECT_EQ(date.Text(), "3/7/2024 00:05:09");
}

TEST_F(DateTimes, AreReadExactly) {
    DateTime date(1999, 1, 1);
    for (const char* text :
         {"2024/3/07 18:05:09", "2024/03/07 18:05", "2024-03-07 18:05:09", " 2024/03/07 18:05:09", "",
          "2024/03/07 18:05:09 ", "2024/02/30 18:05:09", "0000/01/01 00:00:00", "2024/03/07 24:00:00"})
        EXPECT_FALSE(DateTime::ParseExact(text, full, date)) << text;
    // A failed attempt leaves the variable as it was.
    EXPECT_EQ(date, DateTime(1999, 1, 1));
    EXPECT_TRUE(DateTime::ParseExact("2024/03/07 18:05:09", full, date));
    EXPECT_EQ(date, DateTime(2024, 3, 7, 18, 5, 9));
}

TEST_F(DateTimes, AreReadInTheFormsThatOccur) {
    DateTime date;
    // All of these mean the same moment. A text without a zone is read as UTC, and an offset is
    // taken off: 01:05:09+07:00 on the 8th is 18:05:09 on the 7th.
    for (const char* text : {"2024/03/07 18:05:09", "2024-03-07T18:05:09Z", "2024-03-07T18:05:09",
                             "2024-03-08T01:05:09+07:00", "2024-03-07 13:05:09.000000-0500",
                             "Thu, 07 Mar 2024 18:05:09 GMT", "3/7/2024 18:05:09", " 3/7/2024 6:05:09 PM "}) {
        EXPECT_TRUE(DateTime::Parse(text, date)) << text;
        EXPECT_EQ(date.Format(full), "2024/03/07 18:05:09") << text;
    }
    for (const char* text : {"2024/03/07", "2024-03-07", "3/7/2024"}) {
        EXPECT_TRUE(DateTime::Parse(text, date)) << text;
        EXPECT_EQ(date, DateTime(2024, 3, 7)) << text;
    }
    for (const char* text : {"", "today", "2024/03/07 18", "2024/03/07x", "13/13/2024", "2024-03-07T18:05:09+7"})
        EXPECT_FALSE(DateTime::Parse(text, date)) << text;
    EXPECT_TRUE(DateTime::Parse("2024-03-07T18:05:09.1234567Z", date));
    // The seventh digit is rounded, not cut off: 123456.7 becomes 123457.
    EXPECT_EQ(date.Microsecond(), 123457);

    // Day and month are both at most 12, so a culture that mixed up their order would still parse
    // the text but give another date.
    const DateTime now = DateTime(2024, 12, 1, 3, 4, 5);
    for (const char* culture : {"en-US", "de-DE", "vi-VN", "ja-JP", "th-TH", "ar-EG", "bg-BG", "hr-HR", "fa-IR"}) {
        Culture::Set(culture);
        EXPECT_TRUE(DateTime::Parse(now.Text(), date)) << now.Text();
        EXPECT_EQ(date, now) << now.Text();
    }
}
