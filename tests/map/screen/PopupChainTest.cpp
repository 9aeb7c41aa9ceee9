/*
 * Checks which popups open by themselves on the map, in what order, and what holds them back. The
 * fixture starts with no popup open and with sign-in and rating marked as done, so a test makes
 * due just the steps it is about. Run asks MapController for the next step and gives it time to
 * open; Close taps the popup away and gives its successor time to follow. News from the server is
 * handed to EventPopupManager and opens under a name made of its template and id.
 */
#include "map/screen/PopupChain.h"

#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/PopupManager.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "liveops/event_popups/EventPopupManager.h"
#include "liveops/event_popups/EventPopupUtils.h"
#include "map/screen/MapController.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "store/offers/StarterPackManager.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

/// The player stands on the map, and nothing waits.
struct PopupChainTest : testing::Test {
    PlayerOnMap app;
    DataModel& save = DataManager::GetDataModel();

    PopupChainTest() {
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
        for (const char* mark : {"tut_login", "tut_rate"}) save.tutorial.SetInt(mark, 1);
    }
    void Run() {
        MapController::ShowNext();
        app.Run(0.6);
    }
    // The second after the tap lets the next step of the chain open, so a caller can check for it
    // without another Run.
    void Close() {
        app.Tap("btnClose");
        app.Run(1);
    }
};

TEST_F(PopupChainTest, NothingOpensWhileNothingIsDue) {
    Run();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(PopupChainTest, ASignInIsFollowedByTheNextStepAndARatingEndsTheChain) {
    const TableGlobal& global = GameConfigManager::Instance()->tableGlobal;
    save.tutorial.SetInt("tut_login", 0);
    save.tutorial.SetInt("tut_rate", 0);
    save.Restaurant(1).SetLevels(global.lvl_login);
    // Sign-in and rating fall due at the same progress, so it is the order of the chain that
    // decides which comes first.
    GameConfigManager::Instance()->tableGlobal.lvl_rate = {1, global.lvl_login};
    Run();
    ASSERT_TRUE(IsOpen(UIConstants::UIRecomentLogin));
    save.tutorial.SetInt("tut_login", 1);
    Close();
    ASSERT_TRUE(IsOpen(UIConstants::UIRate));
    // This news is ready while the rating is open, yet it must not appear afterwards, because a
    // rating ends the chain.
    EventPopupManager::Instance().Take({{.id = 5, .template_type = 1}});
    Close();
    app.Run(2);  // its present flies to the top bar
    ASSERT_TRUE(IsOpen(UIConstants::UIRateNew));
    Close();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(PopupChainTest, TheServersNewsComeOneAfterTheOther) {
    const auto key = [](int id) { return EventPopupUtils::GetPopupNameByTemplate(1) + "_" + std::to_string(id); };
    // Of the three entries the first has a template type of -1 and can't be shown. The chain must
    // go on to 5 and hold 6 back until 5 is closed.
    EventPopupManager::Instance().Take({{.id = 4, .template_type = -1, .bundle_name = "../x"},
                                        {.id = 5, .template_type = 1},
                                        {.id = 6, .template_type = 1}});
    Run();
    ASSERT_TRUE(IsOpen(key(5))) << "what can't be shown is passed over";
    EXPECT_FALSE(IsOpen(key(6)));
    Close();
    ASSERT_TRUE(IsOpen(key(6)));
    Close();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(PopupChainTest, ALevelThatCouldNotBeBuiltIsToldOfFirst) {
    // The news is due as well, so this shows that the message about the failed level goes first
    // and doesn't use up the step after it.
    LoadRestaurantManager::hasLevelFailed = true;
    EventPopupManager::Instance().Take({{.id = 5, .template_type = 1}});
    Run();
    ASSERT_TRUE(IsOpen(UIConstants::UIMsgBox));
    Close();
    EXPECT_TRUE(IsOpen(EventPopupUtils::GetPopupNameByTemplate(1) + "_5"));
}

TEST_F(PopupChainTest, ARunWaitsUntilNothingElseWantsThePlayer) {
    int id = 0;
    const auto hideLesson = [] { UIFocusHelper::Instance()->HideForcus(); };
    // What comes puts something before the player, and goes takes it away again. The toast is the
    // one case that doesn't hold the chain back, so its goes is empty and must not be called; the
    // loop checks isInTheWay before it does.
    const struct {
        const char* what;
        std::function<void()> comes, goes;
        bool isInTheWay = true;
    } cases[]{
        {"a popup", [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelLock); }, [this] { Close(); }},
        {"a gift box", [] { UIUtils::CreateGiftBox({}); }, UIUtils::ClearAllGiftBox},
        {"a lesson",
         [] {
             UIFocusHelper::Instance()->SetFocusOne({.size = {90, 90}});
         },
         hideLesson},
        {"a loading screen", [] { PopupManager::Instance()->CreatLoadingGamePlay([] {}); },
         [] { LoadingController::Instance()->HideLoadingScene(); }},
        {"a key", APIItemMapSupport::CacheLastLevelPlay, APIItemMapSupport::ClearLastLevelPlay},
        {"a toast", [] { PopupManager::Instance()->OpenPopupWindows(UIConstants::UIAlertDailyTask); }, {}, false},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.what);
        // A fresh id in each round gives the news a new name, so a popup from an earlier case
        // can't satisfy the check.
        EventPopupManager::Instance().Take({{.id = ++id, .template_type = 1}});
        const std::string news = EventPopupUtils::GetPopupNameByTemplate(1) + "_" + std::to_string(id);
        each.comes();
        Run();
        EXPECT_EQ(IsOpen(news), !each.isInTheWay);
        if (each.isInTheWay) {
            // Run isn't called again here. The request made while the way was blocked must be kept
            // and fulfilled within a second after the obstacle has gone.
            each.goes();
            app.Run(1);
        }
        ASSERT_TRUE(IsOpen(news));
        Close();
    }
}

TEST_F(PopupChainTest, APopupThatFailsDoesNotKeepTheOthersAway) {
    TableGlobal& global = GameConfigManager::Instance()->tableGlobal;
    save.tutorial.SetInt("tut_login", 0);
    save.tutorial.SetInt("tut_rate", 0);
    save.Restaurant(1).SetLevels(global.lvl_login);
    global.lvl_rate = {1, global.lvl_login};
    global.reward_tut_login.config.clear();  // which the popup wants to show
    Run();
    // The failure is reported once, and what was built of the popup still holds its place, so the
    // rating has to wait until it is closed.
    EXPECT_EQ(app.TakeErrors().size(), 1u);
    EXPECT_FALSE(IsOpen(UIConstants::UIRate));
    Close();  // what there is of it
    EXPECT_TRUE(IsOpen(UIConstants::UIRate));
}

TEST_F(PopupChainTest, NobodyIsTaughtAndAskedForMoneyInOneVisit) {
    const std::string offer = EventPopupUtils::GetPopupNameByTemplate(1) + "_5";
    // The condition names a purchase, which makes this news an offer for money. The unfinished
    // happiness lesson and the 17 levels below bring up a lesson in the same visit.
    EventPopupManager::Instance().Take(
        {{.id = 5, .template_type = 1, .show_condition = R"({"iapKey": "com.vqz.panderly.specialoffer1"})"}});
    save.tutorial.SetInt("tut_happiness", 0);
    save.Restaurant(1).SetLevels(17);
    app.app.LoadScene("SceneMap");
    app.Run(1);
    ASSERT_TRUE(UIFocusHelper::Instance()->IsActiveFocus());
    app.TapAt({0, -400});
    // The lesson is over, but this is still the same visit, so even a direct request opens no
    // offer. Loading the scene again begins a new visit, and then it comes.
    Run();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    app.app.LoadScene("SceneMap");
    app.Run(1);
    EXPECT_TRUE(IsOpen(offer));
}

TEST_F(PopupChainTest, OnlyTheFirstPackComesEvenAfterALesson) {
    EventPopupManager::Instance().Take(
        {{.id = 5, .template_type = 1, .show_condition = R"({"iapKey": "com.vqz.panderly.specialoffer1"})"}});
    // These values make the lesson about lost hearts due, and the level count does the same for
    // the starter pack. With the news above, three things compete for one visit.
    save.currency.SetHeart(4);
    save.tutorial.SetInt("tut_lose_heart", 0);
    save.tutorial.SetInt("cache_tut_heart", 1);
    save.Restaurant(1).SetLevels(GameConfigManager::Instance()->tableGlobal.showStarterPack.NumLevel);
    app.app.LoadScene("SceneMap");
    app.Run(1);
    ASSERT_TRUE(UIFocusHelper::Instance()->IsActiveFocus());
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    app.TapAt({0, -400});
    app.Run(1);
    // Unlike the offer in the news, the starter pack may follow a lesson. Closing it must not
    // bring up the other offer.
    ASSERT_TRUE(IsOpen(UIConstants::UIStarterPack));
    Close();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(PopupChainTest, AStepThatTheChainLeavesOutIsShownByName) {
    // Show tells by its result whether the step can be shown; a name that it doesn't know gives
    // false.
    EXPECT_FALSE(PopupChain::Show("Prefabs/UI/Map/NoSuchPopup"));
    EXPECT_TRUE(PopupChain::Show(UIConstants::UIHappiness));
    app.Run(1);
    ASSERT_TRUE(IsOpen(UIConstants::UIHappiness));
    Close();
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST_F(PopupChainTest, APackCanFollowEachOccasionOfANewPlayer) {
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::WON;
    save.Restaurant(1).SetLevels(5);
    for (const int occasion : {1, 2}) {
        EXPECT_TRUE(PopupChain::Show(UIConstants::UIStarterPack)) << occasion;
        app.Run(0.6);
        ASSERT_TRUE(IsOpen(UIConstants::UIStarterPack));
        Close();
    }
    // After two showings a third is refused, though the offer itself is still running. What has
    // ended is the showing, not the sale.
    EXPECT_FALSE(PopupChain::Show(UIConstants::UIStarterPack));
    EXPECT_TRUE(StarterPackManager::IsRunning(1));

    // The pack for a failure is refused at first. It is granted after a failed attempt has been
    // counted and the last game has ended badly.
    EXPECT_FALSE(PopupChain::Show(UIConstants::UIStarterPackFail));
    StarterPackManager::IncreaseLevelFailCount(1);
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::BURNT;
    EXPECT_TRUE(PopupChain::Show(UIConstants::UIStarterPackFail));
}
