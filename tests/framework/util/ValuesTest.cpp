/*
 * Checks small helpers for dates, parsing, lists, vectors, texts, JSON and the device. Tests that
 * depend on the clock, the culture, the settings or the error log make a TestApp and set what they
 * need there, so none relies on what another left behind. Many cases lie just inside and just
 * outside of a limit, because these helpers mostly answer bad input with a fallback instead of
 * throwing.
 */
#include <gtest/gtest.h>

#include <map>
#include <numeric>
#include <set>

#include "engine/draw/Screen.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "framework/util/CalendarNames.h"
#include "framework/util/Collections.h"
#include "framework/util/Conversions.h"
#include "framework/util/DayFlags.h"
#include "framework/util/Parse.h"
#include "framework/util/SafeJson.h"
#include "framework/util/StackText.h"
#include "framework/util/Texts.h"
#include "framework/util/ThisDevice.h"
#include "framework/util/Vectors.h"
#include "support/TestApp.h"

using namespace Korvane::Utilities;

TEST(DayFlags, AreSetOncePerDayAndOncePerHour) {
    TestApp app;
    Clock::SetUtcNow({2024, 3, 7, 22, 59});
    // With false the call only asks. Had it set the flag, the next line would already be true.
    EXPECT_FALSE(WasPrefToday("gift", false));
    EXPECT_FALSE(WasPrefToday("gift", true));
    EXPECT_FALSE(WasPrefToday_Hour("ad", true));
    Culture::Set("de-DE");  // what is stored doesn't follow the player's language
    EXPECT_TRUE(WasPrefToday("gift", true));
    EXPECT_TRUE(WasPrefToday_Hour("ad", true));
    EXPECT_EQ(Settings::GetString("ad"), "2024/03/07 22h");
    // One minute later the hour has changed but the day hasn't, so only the hourly flag is open
    // again.
    Clock::SetUtcNow({2024, 3, 7, 23, 0});
    EXPECT_TRUE(WasPrefToday("gift", true));
    EXPECT_FALSE(WasPrefToday_Hour("ad", true));
    Clock::SetUtcNow({2024, 3, 8, 0, 0});
    EXPECT_FALSE(WasPrefToday("gift", true));
}

TEST(CalendarNames, WeeksBelongToTheYearOfTheirThursday) {
    // 29 December 2025 is a Monday whose Thursday is 1 January 2026, hence week 1. 1 January 2021
    // is a Friday whose Thursday still lies in 2020, hence week 53.
    const std::pair<DateTime, int> weeks[] = {
        {{2025, 12, 29}, 1}, {{2021, 1, 1}, 53}, {{2021, 1, 4}, 1}, {{2024, 12, 29, 23}, 52}};
    for (const auto& [time, week] : weeks) EXPECT_EQ(GetWeekOfYear(time), week) << time.Text();

    TestApp app;
    // 10 March 2024 is a Sunday and ends the week that began on the 4th; the 11th is a Monday and
    // its own answer. The time of day is dropped.
    const std::pair<int, int> mondays[] = {{10, 4}, {11, 11}, {12, 11}};
    for (const auto& [today, monday] : mondays) {
        Clock::SetUtcNow({2024, 3, today, 15});
        EXPECT_EQ(FirstDateOfWeek(), DateTime(2024, 3, monday));
    }
    Culture::Set("de-DE");
    // A year of 0 means the year of the clock.
    EXPECT_EQ(GetMonthName(3, 0, "MMMM yyyy"), "März 2024");
    EXPECT_EQ(GetMonthName(13, 0, "MMMM"), "");
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST(Parse, FollowsThePlayersCultureAndFallsBackOnTheDefault) {
    TestApp app;
    EXPECT_EQ(Parse(" -12 ", 7), -12);
    // A text that is only partly a number falls back as a whole, and so does one too large for an
    // int.
    for (const char* text : {"", "12a", "1.5", "1,234", "99999999999"}) EXPECT_EQ(Parse(text, 7), 7) << text;
    EXPECT_EQ(Parse("1.5", 0.0f), 1.5f);
    // The type of the fallback decides how the text is read: as an int, a float or a date.
    EXPECT_EQ(Parse("Thu, 07 Mar 2024 12:00:00 GMT", DateTime()), DateTime(2024, 3, 7, 12));
    EXPECT_EQ(Parse("soon", DateTime(2024, 1, 1)), DateTime(2024, 1, 1));
    Culture::Set("de-DE");
    EXPECT_EQ(Parse("1,5", 0.0f), 1.5f);
}

TEST(Collections, AnswerOutsideOfTheirRangeToo) {
    std::vector<int> list(25);
    std::iota(list.begin(), list.end(), 0);
    EXPECT_EQ(Get(list, 24), 24);
    EXPECT_EQ(Get(list, 25, -1), -1);
    EXPECT_EQ(Get(list, -1), 0);
    // Pages count from 0, so page 2 starts at 2 * 10 = 20 and gets the five items that are left.
    EXPECT_EQ(GetElementsOfPage(list, 2, 10), (std::vector{20, 21, 22, 23, 24}));
    // The largest page times 10 doesn't fit an int; the start must not wrap round into the list.
    for (const int page : {3, std::numeric_limits<int>::max()}) EXPECT_TRUE(GetElementsOfPage(list, page, 10).empty());
    TestApp app;
    EXPECT_TRUE(GetElementsOfPage(list, 0, 0).empty());
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"Params invalid! | 25 | 0 | 0"});
}

TEST(Collections, AreComparedAndChangedWhateverTheyHold) {
    const std::vector<int> list{1, 1, 2}, same{2, 1, 2}, shorter{1, 2}, other{1, 1, 3}, none, alsoNone;
    // Order and repeats don't matter, only the size and which values occur: both lists have three
    // items made of 1 and 2.
    EXPECT_TRUE(ListEquals(list, same));
    EXPECT_TRUE(ListEquals(none, none));
    for (const auto* each : {&shorter, &other, &none}) EXPECT_FALSE(ListEquals(list, *each));
    // An empty list equals itself but no other empty list.
    EXPECT_FALSE(ListEquals(none, alsoNone));

    std::vector<int> changed{1, 2, 3};
    Swap(changed, 0, 2);
    // An index outside of the list leaves it as it is.
    Swap(changed, 0, 3);
    Swap(changed, -1, 1);
    EXPECT_EQ(changed, (std::vector{3, 2, 1}));
    EXPECT_EQ(FindIndex(changed, 1), 2);
    EXPECT_EQ(FindIndex(changed, 7), -1);
    EXPECT_EQ(*ArrayExtension::ArrayFind(changed, [](int item) { return item < 3; }), 2);
    EXPECT_FALSE(ArrayExtension::ArrayFind(changed, [](int item) { return item > 3; }));
    EXPECT_EQ(Average(changed), 2);
    EXPECT_THROW(Average({}), Error);

    const std::map<std::string, int> prices{{"cake", 5}};
    EXPECT_EQ(TryGetFromDictionary(prices, "cake"), 5);
    EXPECT_EQ(TryGetFromDictionary(prices, "tea"), 0);
    EXPECT_EQ(GetFirstItemOfDictionaryNotChecking(prices).first, "cake");
    // Both calls must put up with a null set.
    std::set<int>* missing = nullptr;
    AddSafe(missing, 1);
    ClearSafe(missing);
}

TEST(Collections, AreShuffledOverSeveralFrames) {
    struct Runner : Component {};
    TestApp app;
    // The list is shared with the routine, which goes on changing it in later frames.
    const auto list = std::make_shared<std::vector<int>>(300);
    std::iota(list->begin(), list->end(), 0);
    const auto sorted = *list;
    const RoutineHandle run = SceneObject::Make("runner")->Add<Runner>()->Run(ShuffleList_CRT(list));
    app.Run(6);
    EXPECT_TRUE(run.IsDone());
    EXPECT_NE(*list, sorted);
    // Sorted again it must match the start, which shows that no item was lost or doubled.
    std::ranges::sort(*list);
    EXPECT_EQ(*list, sorted);
}

TEST(Collections, OfPairsAreLoggedLineByLine) {
    TestApp app;
    std::string logged;
    Log::Written->Add([&](const Log::Entry& entry) { logged += entry.text; });
    LogDictionary(std::map<std::string, int>{{"cake", 5}, {"tea", 2}}, "Prices");
    // Compared before the next call, because the listener would add that call's text too.
    EXPECT_EQ(logged, "Prices\n\ncake - 5\n\ntea - 2\n\n");
    LogDictionary(std::map<int, int>());
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST(Vectors, AreReadAndTurned) {
    TestApp app;
    for (const char* text : {"(1.5, 2, -3)", "1.5,2,-3"}) EXPECT_EQ(StringToVector3(text), (Vec3{1.5f, 2, -3})) << text;
    for (const char* text : {"", "(1, 2)", "1,2,3,4", "(1, 2, x)"}) EXPECT_THROW(StringToVector3(text), Error) << text;
    // A negative angle gets 360 added to its remainder, so -360 ends at 360, while 720 ends at 0.
    // Both ends of the range can occur.
    for (const auto& [angle, turned] : {std::pair{-30.0f, 330.0f}, {-360, 360}, {720, 0}, {90, 90}})
        EXPECT_EQ(Angle360(angle), turned);
}

// Accented letters are dropped, not replaced by plain ones, and spaces go too.
TEST(Texts, KeepOnlyPlainLettersAndDigits) { EXPECT_EQ(RemoveSpecialCharacters("Crème brûlée, 7 €"), "Crmebrle7"); }

TEST(SafeJson, ReportsWhatCannotBeRead) {
    TestApp app;
    EXPECT_EQ(SafeJsonDeserializeObject<std::vector<int>>("[1, 2]"), (std::vector{1, 2}));
    EXPECT_FALSE(SafeJsonDeserializeObject<std::vector<int>>("[1, 2"));
    auto errors = app.TakeErrors();
    ASSERT_EQ(errors.size(), 2u);
    // The text itself is logged after the error, so that the log shows what couldn't be read.
    EXPECT_EQ(errors[1], "[1, 2");

    std::string reported;
    const auto report = [&reported](const std::string& error) { reported = error; };
    // With a reporter given, the error goes there and not to the log.
    EXPECT_FALSE(SafeJsonDeserializeObject_FromFilepath<std::vector<int>>("nowhere/cheats", report));
    EXPECT_EQ(reported, "File not found to deseri: nowhere/cheats");
    EXPECT_TRUE(app.TakeErrors().empty());
}

TEST(Conversions, ReadFloatsWithTheHighestByteFirst) {
    // Four bytes make a float; the two left over at the end are ignored.
    const Bytes bytes{0x3f, 0xc0, 0, 0, 0xc0, 0, 0, 0, 1, 2};
    EXPECT_EQ(BytesToFloats(bytes), (std::vector{1.5f, -2.0f}));
}

TEST(ThisDevice, KnowsTheRatioOfItsScreen) {
    TestApp app;
    Screen::SetSize(600, 800);
    EXPECT_EQ(ScreenRatio(false), 0.75f);
    // True turns the ratio over, to height by width.
    EXPECT_EQ(ScreenRatio(true), 800 / 600.0f);
    EXPECT_FALSE(IsDebugDevice());
}

struct StackTextCaller {
    // Must stay a frame of its own to be found on the stack: it may not be inlined, and the added
    // "!" keeps the call before it from being the last thing done, which could drop the frame.
    [[gnu::noinline]] static std::string Call(int count) { return BreakStackTrace(0, count) + "!"; }
};

TEST(StackText, NamesTheCallersFromTheNearestOn) {
    EXPECT_EQ(StackTextCaller::Call(1), "StackTextCaller.Call, !");
    // A count of 0 doesn't stop at the nearest caller but reaches the test's own body, a method
    // named TestBody in a class that GoogleTest makes.
    EXPECT_NE(StackTextCaller::Call(0).find("_Test.TestBody, "), std::string::npos);
}
