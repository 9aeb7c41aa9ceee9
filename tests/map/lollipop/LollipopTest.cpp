/*
 * Puts the lollipop machine through waiting, collecting and upgrading with a table of two levels.
 * Collect pays a batch if the wait is over and starts the next wait; Upgrade takes gems and makes
 * a batch ready at once. The tests move the clock by hand instead of waiting.
 */
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "framework/ui/UIConstants.h"
#include "map/lollipop/APILollipopSupport.h"
#include "support/GameApp.h"

namespace {

struct LollipopTest : testing::Test {
    GameApp app;
    DataModel& save = DataManager::GetDataModel();

    LollipopTest() {
        APILollipopSupport::GetConfigureLollipop({{.level = 1, .reward = 1, .time_wait = 3600, .price_upgrade = 20},
                                                  {.level = 2, .reward = 3, .time_wait = 3600, .price_upgrade = 40}});
        save.currency.SetGems(25);
    }
    int Owned() { return save.currency.GetBooster(BOOST_TYPE::LOLLIPOP); }
};

}  // namespace

TEST_F(LollipopTest, MakesOneBatchAfterTheOther) {
    EXPECT_EQ(APILollipopSupport::Collect(), 1);  // the first one is ready at once
    EXPECT_EQ(APILollipopSupport::Collect(), 0);
    EXPECT_EQ(APILollipopSupport::SecondsLeft(), 3600);
    Clock::SetUtcNow(Clock::UtcNow() + 3600);
    EXPECT_EQ(APILollipopSupport::Collect(), 1);
    EXPECT_EQ(Owned(), 2);
}

TEST_F(LollipopTest, ABetterMachineHasABatchReady) {
    // Takes the first batch so that the wait is running; the 3 lollipops below are then owed to
    // the upgrade.
    APILollipopSupport::Collect();
    EXPECT_TRUE(APILollipopSupport::Upgrade());
    // The price stands with the level that is left behind: 25 - 20 = 5. The 40 of level 2 plays no
    // part.
    EXPECT_EQ(save.currency.Gems(), 5);
    EXPECT_EQ(APILollipopSupport::Collect(), 3);
    EXPECT_FALSE(APILollipopSupport::Upgrade());  // there is none better
    EXPECT_EQ(save.currency.Gems(), 5);
}

TEST_F(LollipopTest, AnUnreadableTimeMeansThatTheBatchIsReady) {
    save.common.SetString("time_lollipop", "soon");
    EXPECT_EQ(APILollipopSupport::SecondsLeft(), 0);
    EXPECT_FALSE(APILollipopSupport::HasTimeLollipop());
}

TEST_F(LollipopTest, AStoredLevelBeyondTheTableIsTheBestOne) {
    // The table ends at level 2, so 9 is read as 2. With no better machine to offer, the popup
    // shows groupFull.
    save.common.SetInt("lvl_lollipop", 9);
    EXPECT_EQ(APILollipopSupport::Machine().level, 2);
    EXPECT_EQ(APILollipopSupport::Machine().reward, 3);
    EXPECT_FALSE(APILollipopSupport::BetterMachine());
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILollipop);
    app.Run(1);
    EXPECT_TRUE(app.Find("groupFull")->IsShown());
    app.Photo("lollipop-full.png");
}
