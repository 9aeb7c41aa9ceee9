/*
 * Checks how lives return with time, how unlimited lives run and how the daily free hours are
 * credited. Times are kept in the currency store as text, so the tests age them, spoil them or
 * move the clock, and then ask for the seconds that remain. Refilling both updates the number of
 * lives and returns the wait for the next one. The unlimited time has a cap that credits of each
 * sort run into.
 */
#include "framework/rules/HeartController.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "support/GameApp.h"

using namespace HeartController;

struct Lives : testing::Test {
    GameApp app;
    DataCurrency& store = DataManager::GetDataModel().currency;
    HeartCfg& config = GameConfigManager::Instance()->tableStore.heartCfg;

    // Both are seconds: a life takes half an hour, and unlimited lives last an hour at most.
    Lives() { config = {.durationRestore = 1800, .limitInfinity = 3600}; }
    void StoreTimeAgo(const char* key, double seconds) {
        store.SetString(key, (Clock::Now() + -seconds).Format("yyyy/MM/dd HH:mm:ss"));
    }
};

TEST_F(Lives, ComeBackOneByOneUpToFive) {
    // 4000 seconds hold two whole spans of 1800, so 2 lives become 4. The 400 left over are not
    // counted towards the next, whose wait is the full 1800 again. A wait of 0 means that the
    // lives are full.
    struct {
        int hearts;
        double ago;
        int after, next;
    } const cases[]{{2, 4000, 4, 1800}, {4, 1799, 4, 1}, {4, 1800, 5, 0}, {5, 900, 5, 0}, {0, 1e9, 5, 0}};
    for (const auto& each : cases) {
        store.SetHeart(each.hearts);
        StoreTimeAgo("KeyTimeHeart", each.ago);
        EXPECT_EQ(Refill(), each.next) << each.hearts;
        EXPECT_EQ(Refill(), each.next) << each.hearts;  // the next moment brings no further one
        EXPECT_EQ(GetCurrentHeart(), each.after) << each.hearts;
        EXPECT_EQ(CheckHasTimeHeart(), each.after < MaxHeart);
    }
    store.SetHeart(2);
    store.SetString("KeyTimeHeart", "soon");
    Refill();
    // A time that cannot be read fills the lives up instead of blocking them.
    EXPECT_EQ(GetCurrentHeart(), 5);

    // A span of zero brings no lives back.
    config.durationRestore = 0;
    store.SetHeart(2);
    Refill();
    EXPECT_EQ(GetCurrentHeart(), 2);
}

TEST_F(Lives, AClockThatWasWrongCostsNothingAndGivesNoMoreThanItsHour) {
    const DateTime today = Clock::UtcNow();
    constexpr double day = 24 * 60 * 60;
    struct {
        const char* was;
        double off;  // by how much the clock was wrong
    } const cases[]{{"a day ahead", day},   {"a year ahead", 365 * day},   {"a century ahead", 36500 * day},
                    {"a day behind", -day}, {"a year behind", -365 * day}, {"a century behind", -36500 * day},
                    {"a minute ahead", 60}};
    for (const auto& [was, off] : cases) {
        SCOPED_TRACE(was);
        Clock::SetUtcNow(today + off);
        SetNumHeart(2);
        EXPECT_EQ(Refill(), 1800);
        SetTimeInfinity(3600);
        Clock::SetUtcNow(today);
        // A time set by a clock that was ahead lies in the future. The rest is cut to the full
        // span, so a minute ahead gives 3600 and not 3660. For a clock that was behind, the span
        // has long passed: the unlimited time is over and the lives are full.
        EXPECT_EQ(GetTotalTimeRemainInfinity(), off > 0 ? 3600 : 0);
        EXPECT_EQ(Refill(), off > 0 ? 1800 : 0);
        EXPECT_EQ(GetCurrentHeart(), off > 0 ? 2 : 5);

        // Half an hour later one life has come, 2 + 1 = 3, so the cut above must have been stored
        // and not merely returned.
        Clock::SetUtcNow(today + 1800);
        EXPECT_EQ(GetTotalTimeRemainInfinity(), off > 0 ? 1800 : 0);
        Refill();
        EXPECT_EQ(GetCurrentHeart(), off > 0 ? 3 : 5);
        DeleteKeyCountTime();
    }
}

TEST_F(Lives, UnlimitedOnesHaveALimitAndCostNothing) {
    SetTimeInfinity(3000);
    AddTimeSecondsInfinity(1800);
    // 3000 + 1800 would be 4800, but the cap holds it at 3600. The tolerance allows for a second
    // passing.
    EXPECT_NEAR(GetTotalTimeRemainInfinity(), 3600, 1);
    store.SetHeart(5);
    SubHeart();
    EXPECT_EQ(GetCurrentHeart(), 5);

    store.SetString("KeyTimeInfinity", "soon");
    EXPECT_FALSE(CheckHasTimeInfinity());
    // The check also erases the unreadable time, so the next life spent counts again.
    EXPECT_EQ(store.GetString("KeyTimeInfinity"), "");
    SubHeart();
    EXPECT_EQ(GetCurrentHeart(), 4);
    EXPECT_TRUE(CheckHasTimeHeart());
}

TEST_F(Lives, EachDayHasItsFreeHoursOnce) {
    config.durationInfinity = 7200;
    config.hStart = Clock::Now().Hour();  // it is noon
    EXPECT_NEAR(GetTimeRemainInfinityDaily(), 7200, 1);
    // The free span is 7200 seconds, but what is credited from it stops at the cap of 3600.
    EXPECT_NEAR(GetTotalTimeRemainInfinity(), 3600, 1);
    DeleteKeyCountInfinity();
    EXPECT_TRUE(CheckHasTimeInfinity());
    EXPECT_EQ(GetTotalTimeRemainInfinity(), 0) << "they were credited already";
    config.hStart += 1;
    EXPECT_EQ(CheckHasTimeInfinityDaily(), 0);
    // No day has such an hour: the answer is 0 and an error is reported, whereas an hour still to
    // come gives 0 silently.
    config.hStart = 99;
    EXPECT_EQ(CheckHasTimeInfinityDaily(), 0);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}
