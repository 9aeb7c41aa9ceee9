/*
 * Follows one gift through three days: two wins earn it, taking it ends it for the day, and one
 * not taken is gone the next day.
 */
#include "store/offers/StoreGiftManager.h"

#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "support/GameApp.h"

using namespace StoreGiftManager;

TEST(StoreGiftManager, TwoWinsOfADayEarnOneGiftThatLapsesWithIt) {
    GameApp app;
    IncreaseLevelWin();
    EXPECT_FALSE(HasReward());
    IncreaseLevelWin();
    EXPECT_TRUE(HasReward());
    ResetLevelWinIfDayPassed();
    EXPECT_TRUE(HasReward());

    // These three calls are what taking the gift amounts to. After them even three more wins earn
    // nothing until the day changes.
    SaveTimeRewards();
    ResetLevel();
    SaveTimeReset();
    for (int i = 0; i < 3; ++i) IncreaseLevelWin();
    EXPECT_FALSE(HasReward()) << "today's was taken";

    Clock::SetUtcNow(Clock::Now().ToUtc() + 24 * 60 * 60);
    IncreaseLevelWin();
    IncreaseLevelWin();
    EXPECT_TRUE(HasReward());
    Clock::SetUtcNow(Clock::Now().ToUtc() + 24 * 60 * 60);
    ResetLevelWinIfDayPassed();
    EXPECT_FALSE(HasReward());
}
