/*
 * Checks which guided tours come up on the map, when they stay away, and what following them does.
 * Most tests write progress, coins or keys straight into the save and then load the map anew,
 * since that is when it decides about a tour. An active focus counts as a tour, and Follow goes
 * through it by tapping where the hand points. The first visit to the map in a test comes from
 * leaving the level that a new game starts in.
 */
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/goal/LevelGoalController.h"
#include "map/lollipop/APILollipopSupport.h"
#include "simulation/level/GameplayManager.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"

/// Guided tours come by themselves, and are followed by taps on the screen.
struct MapToursTest : testing::Test {
    InstalledGame app;
    // Bound after app has been built, as members are initialised in the order of their
    // declaration.
    LevelState& level = *levelState;

    void WaitForMap() {
        app.PlayUntil([] { return Scenes::Active() == SceneName::SCENE_MAP; });
        app.Run(1);
    }
    static bool IsTour() { return UIFocusHelper::Instance()->IsActiveFocus(); }
    /// Taps what each step points at, with a picture before each tap.
    void Follow(const std::string& name) {
        // The tour has to be up already; Follow doesn't wait for it.
        ASSERT_TRUE(IsTour());
        // Six steps at most, so a tour that doesn't react to the taps can't keep the test going
        // forever.
        for (int step = 1; step <= 6 && IsTour(); ++step) {
            app.Photos("tour-" + name + "-" + std::to_string(step));
            app.TapAt(UIFocusHelper::Instance()->Owner().Find("hand")->Position() * 108);
            app.Run(2);
        }
        app.Photo("tour-" + name + "-over.png");
    }
    /// Anew, with nothing open.
    void ComeToMap() {
        // Windows of the last visit are closed first, so that what is open afterwards belongs to
        // the new one.
        PopupManager::Instance()->ClearAllPopWindows();
        app.app.LoadScene(SceneName::SCENE_MAP);
        app.Run(2);
    }
    /// So many levels of the first restaurant are won.
    DataRestaurant& Win(int levels) {
        DataRestaurant& grill = DataManager::GetDataModel().Restaurant(1);
        grill.SetLevels(levels);
        // Each level won also needs its own stage, kept under its number as text: "1", "2" and so
        // on.
        for (int number = 1; number <= levels; ++number) grill.dataLevelStage.SetInt(std::to_string(number), 1);
        return grill;
    }
};

TEST_F(MapToursTest, ALostLifeIsExplainedOnTheMap) {
    FollowLessons(app);
    app.Tap("pauseButton");
    app.Run(1);
    app.Tap("btnBack");
    app.Run(1);
    app.Photo("tour-leave.png");
    // This is the lesson about hearts that comes with the wish to leave; the question can be
    // answered only after it.
    FollowLessons(app);
    app.Run(1);
    app.Tap("btnNo");
    WaitForMap();
    EXPECT_TRUE(IsTour());
    app.Photo("tour-lost-heart.png");
    // The explanation asks for nothing in particular, so a tap on the open map ends it.
    app.TapAt({0, -300});
    app.Run(0.5);
    EXPECT_FALSE(IsTour() || TutorialManager::IsBubbleActive());
    app.Photo("tour-lost-heart-over.png");
    app.Tap("btnPlay");
    app.Run(1);
    EXPECT_TRUE(LevelGoalController::Instance());
    EXPECT_FALSE(IsTour());
}

TEST_F(MapToursTest, ANewBoosterIsPickedForItsFirstLevel) {
    DataRestaurant& grill = DataManager::GetDataModel().Restaurant(1);
    grill.SetLevels(5);
    TakeDailyGift();
    // Marks the other tours as done, so that none of them comes before the one for the booster.
    for (const char* known : {"tut_lollipop", "tut_upgrade", "tut_daily"})
        DataManager::GetDataModel().tutorial.SetInt(known, 1);
    for (int number = 1; number <= 5; ++number) grill.dataLevelStage.SetInt(std::to_string(number), 1);
    GameplayManager::Instance()->OnQuitGameplay();
    WaitForMap();
    EXPECT_FALSE(IsTour());
    app.Photo("tour-map.png");
    app.Tap("btnPlay");
    app.Run(1);
    app.Photo("tour-booster.png");
    ASSERT_TRUE(IsTour());
    const Vec2 card = app.Find("boostDoubCoin")->Position() * 108;
    // If each tap counted, four of them would pick the booster and drop it twice over, and it
    // would end up unpicked.
    for (int tap = 0; tap < 4; ++tap) {  // once would do
        app.TapAt(card);
        app.Run(0.2);
    }
    app.Run(1);
    EXPECT_FALSE(IsTour());
    EXPECT_TRUE(LevelGoalController::Instance()->boostDoubCoin->isUseBoost());
    app.Photo("tour-booster-picked.png");
    app.Tap("root/btnPlay");
    // Five levels are won, so Play leads to the sixth, and the booster picked on the map must be
    // in use there.
    app.PlayUntil([&] { return level.LevelStarted && level.CurrentLevel == 6; });
    EXPECT_TRUE(level.IsUsingBoost_MoneyMaker);
}

TEST_F(MapToursTest, TheKitchenIsMadeBetterAndTheLollipopsAreFound) {
    TakeDailyGift();
    DataRestaurant& grill = Win(2);
    // The tour ends in a purchase, so there must be coins for it.
    grill.SetCoins(500);
    GameplayManager::Instance()->OnQuitGameplay();
    WaitForMap();
    Follow("kitchen");
    EXPECT_EQ(grill.dataUpgrade.Get(2)->lvl, 2) << "the plates";
    app.Tap("UIUpgrade/btnClose");
    app.Run(1);
    // One more level won, and the map loaded again, brings the next tour.
    Win(3);
    ComeToMap();
    // Compared with the count before, as the player may have some lollipops already.
    const int before = DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP);
    Follow("lollipop");
    EXPECT_EQ(DataManager::GetDataModel().currency.GetBooster(BOOST_TYPE::LOLLIPOP), before + 1);
}

TEST_F(MapToursTest, NobodyIsLedToWhatIsDoneOrCantBePaid) {
    TakeDailyGift();
    DataModel& save = DataManager::GetDataModel();
    const auto comes = [&](int levels, const char* tour) {
        // Sets the levels, clears the tour's mark and loads the map. A tour that comes leaves the
        // mark at 0 while it is open; one that has no use is marked with 1 at once.
        Win(levels);
        save.tutorial.SetInt(tour, 0);
        ComeToMap();
        EXPECT_EQ(save.tutorial.GetInt(tour), IsTour() ? 0 : 1) << tour;
        return IsTour();
    };
    GameplayManager::Instance()->OnQuitGameplay();
    WaitForMap();
    EXPECT_FALSE(comes(2, "tut_upgrade")) << "without a coin";
    save.Restaurant(1).SetCoins(5000);
    // Now there are coins enough, but item 2 already has the level that the tour would lead to.
    save.Restaurant(1).dataUpgrade.Change(2, [](ModelUpgradeData& plate) { plate.lvl = 2; });
    EXPECT_FALSE(comes(2, "tut_upgrade")) << "the plate is there";
    APILollipopSupport::Collect();
    EXPECT_FALSE(comes(3, "tut_lollipop"));
    // A day later there are lollipops to collect again, so the same tour comes that stayed away
    // just before.
    Clock::SetUtcNow(Clock::UtcNow() + 24 * 3600);
    EXPECT_TRUE(comes(3, "tut_lollipop"));
}

/// From each one to the next, as often as there is one.
TEST_F(MapToursTest, EnoughKeysLeadToTheNextRestaurant) {
    InstallRestaurant(2);
    InstallRestaurant(3);
    SkipLessons();
    GameplayManager::Instance()->OnQuitGameplay();
    WaitForMap();
    for (const int here : {1, 2, 3}) {
        SCOPED_TRACE(here);
        DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(here);
        // From the second round on, this shows that the tour of the round before has really led to
        // the next restaurant.
        EXPECT_EQ(level.CurrentRestaurant, here);
        restaurant.SetLevels(14);
        ComeToMap();
        EXPECT_FALSE(IsTour()) << "keys are missing";
        // Exactly as many keys as are needed, so the limit itself has to be enough.
        restaurant.SetTotalKeys(APIItemMapSupport::GetKeyRequireToUnlockRest(here));
        ComeToMap();
        // Stops before Follow, because after the third restaurant there is no tour to follow.
        if (here == 3) break;
        Follow("unlock-" + std::to_string(here));
        EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    }
    EXPECT_FALSE(IsTour()) << "there is no further one";
    // Nobody is led where he has been.
    DataManager::GetDataModel().tutorial.SetInt("unlock_rest_2", 0);
    // Back in the second restaurant, with its keys still there and the tour's mark cleared. That
    // the third one has been visited must be enough to keep the tour away.
    level.CurrentRestaurant = 2;
    ComeToMap();
    EXPECT_EQ(level.CurrentRestaurant, 2);
    EXPECT_FALSE(IsTour());
}
