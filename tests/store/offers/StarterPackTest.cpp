/*
 * Tests the rules behind the starter packs without any screen: when an offer is available and
 * running, and when it may pop up by itself. The state lies in the starterPack store, which some
 * tests write directly, and time moves only as far as the clock is set forward.
 */
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "store/offers/StarterPackManager.h"
#include "support/GameApp.h"

using namespace StarterPackManager;

namespace {

struct StarterPackTest : testing::Test {
    GameApp app;
    DataManagerBase& store = DataManager::GetDataModel().starterPack;
};

}  // namespace

TEST_F(StarterPackTest, TheFirstOfferRunsForADay) {
    EXPECT_TRUE(IsAvailable(1));
    EXPECT_FALSE(IsRunning(1)) << "nobody has seen it";
    SetCountDown(1);
    EXPECT_TRUE(IsRunning(1));
    EXPECT_FALSE(IsAvailable(2)) << "only one restaurant has it";
    Clock::SetUtcNow(Clock::UtcNow() + 86399);
    EXPECT_TRUE(IsRunning(1));
    // 86399 seconds were still inside the day; this one makes it 86400, and the offer is over.
    Clock::SetUtcNow(Clock::UtcNow() + 1);
    EXPECT_FALSE(IsAvailable(1));

    SetCountDown(1);
    SetBuyStarterPack(1);
    EXPECT_FALSE(IsAvailable(1));
    ResetStarterPack(1);
    EXPECT_TRUE(IsAvailable(1));
    store.SetString("st_timer_res1", "soon");
    // A timer that can't be read as a time counts as run out, not as an offer nobody has seen.
    EXPECT_FALSE(IsAvailable(1));
}

TEST_F(StarterPackTest, EachOfferAfterLossesTakesMoreOfThem) {
    // With 0, 1 and 2 offers shown it takes 1, 3 and 7 losses, and the answer is the number of the
    // next offer. So after one offer, 2 losses give -1 and 3 give 2.
    const struct { int shown, lost, due; } cases[] = {{0, 0, -1}, {0, 1, 1}, {1, 2, -1}, {1, 3, 2}, {2, 6, -1}, {2, 7, 3}};
    for (const auto& each : cases) {
        store.SetInt("show_st_failure_count2", each.shown);
        store.SetInt("level_fail_res2", each.lost);
        EXPECT_EQ(CanAutoPopFailure(2), each.due) << each.lost << " after " << each.shown;
    }
}

TEST_F(StarterPackTest, TheFirstOfferHasThreeOccasions) {
    DataRestaurant& first = DataManager::GetDataModel().Restaurant(1);
    const struct { int levels, step; } cases[] = {{0, -1}, {1, 1}, {4, -1}, {5, 2}, {9, -1}, {10, 3}, {11, -1}};
    for (const auto& [levels, step] : cases) {
        first.SetLevels(levels);
        EXPECT_EQ(CanAutoPopBeginner(1), step) << levels;
        // Marks the step as shown, and the mark carries over to the rows that follow, so their
        // order matters.
        if (step != -1) SetShownBeginner(1, step);
    }
}
