/*
 * Starts endless runs from the map and checks their kitchen, their boosters and the pause while a
 * banner or popup is open. Runner goes the way of a player through the event's window up to the
 * banner of the run, and leaves the waiting for the level to the test. The other player enters
 * directly, to compare the clock of the food with its animation in two runs.
 */
#include "backend/event/APIEventManager.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Image.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "map/goal/EnterLevel.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

/// A player whose endless run is about to begin, with a booster: the banner says what it is about.
struct Runner : InstalledGame {
    // Taken after the game is set up but before the constructor below goes to the map. A test can
    // so tell whether the run uses the same kitchen object again.
    const Ref<RestaurantController> kitchen = RestaurantController::Instance();

    Runner() {
        SkipLessons();
        GoToMap();
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
        DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::FLASH_FRY, 1);
        DataManager::GetDataModel().Restaurant(1).SetLevels(11);
        // Must be set before the window is opened, which is about this event.
        APIEventManager::eventModel = ModelEvent{.id = 3, .time_to = "2024/03/10 20:00:00"};
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UILevelGoalEvent);
        Run(0.5);
        // The third booster in the row, which has to be picked before the run is started.
        Tap(Find("boosters")->Child(2));
        Tap("btnPlay");
        Run(0.5);
        Tap("btnYes");  // the kitchen could be better
        Run(3);
    }
};

}  // namespace

TEST(EndlessRun, BeginsInTheKitchenOfTheLastLevelWithItsBooster) {
    Runner app;
    const LevelState& level = app.level;
    const auto& kitchen = app.kitchen;
    app.Photo("endless-goal.png");
    app.AwaitLevel();
    EXPECT_TRUE(level.IsEndless);
    EXPECT_EQ(RestaurantController::Instance(), kitchen);

    app.Run(2);  // the kitchen presents itself
    const HierachyItem& fries = *kitchen->TryGetHierachyItem("fries");
    // The last child of the part's object takes the touch.
    const auto fryer = kitchen->TryGetHierachyItem("fryer")->GetPart(0).go_s;
    app.Tap(fryer->Child(fryer->ChildCount() - 1));
    // The fries normally take 8 s and with the booster 4. There must be none after 3.8 s and some
    // after 4.2 s, so the time is checked from both sides.
    app.Run(3.8);
    app.Photo("endless.png");
    EXPECT_EQ(fries.ActiveCount(), 0);
    app.Run(0.4);
    EXPECT_GT(fries.ActiveCount(), 0) << "8 s take but 4";
}

TEST(EndlessRun, FoodBurnsWhenItsClockIsFull) {
    PlayerOnMap app;
    // One for each of the two runs below. The second run shows that the clock still fits when a
    // kitchen has been played in before.
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::FLASH_FRY, 2);
    for (const char* run : {"first", "second"}) {
        GameplayManager::Instance()->SetBoostFromMap(BOOST_TYPE::FLASH_FRY);
        EnterLevel(1);
        app.AwaitLevel();
        app.Run(2);  // the kitchen presents itself
        // Looked up anew in each run, since the way over the map may have changed the current
        // kitchen.
        const RestaurantController& kitchen = *RestaurantController::Instance();
        const auto beef = kitchen.TryGetHierachyItem("beef")->GetPart(0).go_s;
        app.Tap(beef->Child(beef->ChildCount() - 1));
        app.Run(8);
        // Brings in 4000 coins while the patty is already on the fire. What they change is for
        // later food, so the clock of this patty must still keep pace with its animation.
        for (int row = 0; row < 8; ++row) GameplayManager::Instance()->OnAddCoin(500);  // the next food burns sooner
        app.Run(2);
        const HierachyItemPart& patty = kitchen.TryGetHierachyItem("patty")->GetPart(0);
        // The path to the clock's picture depends on the order of the children: the first clock of
        // the patties, and its second child.
        const auto clock = kitchen.Owner().Find("Timers")->Find("patty")->Child(0)->Child(1)->Get<Image>();
        EXPECT_EQ(patty.AnimationName(), "cooked");
        // Both go from 0 to 1, and a difference of up to 0.02 is allowed. At 0.5 the clock may
        // show 0.48 to 0.52.
        EXPECT_NEAR(clock->fill, patty.animation->CurrentAnimationPercent(), 0.02f) << run;
        app.GoToMap();
    }
}

TEST(EndlessRun, LosesNothingWhileItsBannerIsThere) {
    Runner app;
    ASSERT_TRUE(IsOpen(UIConstants::UIGoalEndless));
    app.TapAt(app.Find("pauseButton")->Position() * 108);
    app.Run(0.1);
    // The tap on the pause button must not get through the banner and open the pause window.
    EXPECT_FALSE(GameplayPopupBaseController::Instance());
    app.Key(Key::Escape);
    app.AwaitLevel();
    // Counted once the level is there: five seconds later no guest may have come or gone, since
    // everything still stands still.
    const int guests = CustomersManager::Instance()->ActiveCount();
    app.Run(5);
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    EXPECT_EQ(CustomersManager::Instance()->ActiveCount(), guests);
    app.Tap("btnYes");  // stays
    app.Run(5);
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    app.Photo("endless-goes-on.png");
    app.GoToMap();
    // Going to the map must leave no popup behind, even after a run that was entered through
    // several of them.
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}

TEST(EndlessRun, WaitsForAPopupOfTheLevelWhichGoesWithIt) {
    Runner app;
    // Opened while the banner is still there and the level hasn't begun, so the run must wait for
    // this popup too.
    GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    app.AwaitLevel();
    EXPECT_EQ(app.level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    app.GoToMap();
    // Nobody closed the pause popup: it has to go together with the level it belongs to.
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}
