/*
 * Plays the popup that offers lives for gems or for a video by tapping through a running game,
 * then checks lives, gems and which popups are open. The fixture sets price and balance before it
 * opens the popup, so a test starts with 4 lives and with gems for exactly one purchase. Tests
 * that need another state change it while the popup is already open. The last test starts from a
 * player on the map, because there the closing of a popup has to bring up the notice of a finished
 * daily task.
 */
#include "social/lives/UIBuyHeart.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/draw/Screen.h"
#include "engine/net/Reachability.h"
#include "framework/core/InternetManager.h"
#include "framework/rules/HeartController.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"
#include "services/StandInDialog.h"
#include "store/ads/IronSourceController.h"
#include "support/GameApp.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

struct LivesPopup : testing::Test {
    GameApp app;
    DataCurrency& currency = DataManager::GetDataModel().currency;

    LivesPopup() {
        GameConfigManager::Instance()->tableStore.heartCfg = {
            .costX1 = 25, .limitInfinity = 60, .heartVideo = 1, .heartBuyGem = 3};
        currency.SetHeart(4);
        currency.SetGems(25);
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
        app.Run(0.5);
    }
};

TEST_F(LivesPopup, SellsLivesUpToFive) {
    app.Tap("btnBuy");
    app.Run(0.5);
    // The count stops at 5 although heartBuyGem is 3, and the full price is still taken: 25 - 25 =
    // 0.
    EXPECT_EQ(currency.Heart(), 5);
    EXPECT_EQ(currency.Gems(), 0);
}

TEST_F(LivesPopup, TwoQuickTapsBuyOnce) {
    // With 60 gems a second purchase would be affordable: one leaves 35, two would leave 10.
    currency.SetGems(60);
    // The position is read once, so the second tap hits the same spot whatever the popup has done
    // in between.
    const Vec2 button = app.Find("btnBuy")->Position() * Screen::UnitsPerWorldUnit;
    for (int tap = 0; tap < 2; ++tap) {
        app.TapAt(button);
        app.Run(0.1);
    }
    app.Run(0.5);
    EXPECT_EQ(currency.Gems(), 35);
}

TEST_F(LivesPopup, NobodyPaysForLivesThatAreThere) {
    for (const bool areFree : {false, true}) {
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
        app.Run(0.6);
        // The offer on screen is out of date by the time it is tapped: lives are full in the first
        // round, and in the second there are none but the infinite time runs. Both must close the
        // popup and leave the 25 gems alone.
        currency.SetHeart(areFree ? 0 : 5);
        if (areFree) HeartController::SetTimeInfinity(60);
        app.Tap("btnBuy");
        app.Run(0.5);
        EXPECT_FALSE(IsOpen(UIConstants::UIBuyHeart));
        EXPECT_EQ(currency.Gems(), 25);
    }
}

TEST_F(LivesPopup, AVideoBringsOne) {
    Reachability::Force(NetworkState::Verified);
    GameApp::Add<InternetManager>();
    GameApp::Add<IronSourceController>()->DoInit();
    app.Run(0.1);
    currency.SetHeart(0);
    services::StandInDialog::Script({"Reward"});
    app.Tap("btnWatchAds");
    app.Run(2);
    EXPECT_EQ(currency.Heart(), 1);
    EXPECT_EQ(currency.Gems(), 25);
    EXPECT_TRUE(IsOpen(UIConstants::UIRewardHeart));
}

TEST(LivesPopupOnMap, ThePlayerHearsOfADoneTaskWhenItCloses) {
    PlayerOnMap app;
    DataManager::Instance()->SetRestaurantLevels(1, 7);  // there is a button to them
    for (const auto& [popup, close] : {std::pair{UIConstants::UIBuyHeart, "UIBuyHeart/btnClose"},
                                       {UIConstants::UIRewardHeart, "UIRewardHeart/btnClose"}}) {
        PopupManager::Instance()->OpenPopupWindows(popup);
        app.Run(1);
        // The task reaches its goal only after the popup has opened, so it is the closing that has
        // to bring the notice.
        const DailyModel& task = DailyTaskSupport::ListDailyTask->front();
        DataManager::GetDataModel().dailyTask.SetScore(task.idDaily, task.goal);
        DataManager::GetDataModel().dailyTask.SetRecoment(task.idDaily, 0);
        app.Tap(close);
        app.Run(1);
        EXPECT_TRUE(IsOpen(UIConstants::UIAlertDailyTask)) << popup;
        app.Run(5);
    }
}
