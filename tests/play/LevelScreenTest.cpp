/*
 * Uses the buttons over a running level and checks what they do to the guests, the counts and the
 * clock. The fixture enters the same level for each test with two boosters of each kind, on a
 * screen of the width given as the parameter. AwaitOrders comes before the boosters that serve
 * guests, because these need orders to act on. The last test stands apart and checks how the
 * opening of a level treats the switch for taps.
 */
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Text.h"
#include "framework/core/MonoManager.h"
#include "map/goal/EnterLevel.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelOpening.h"
#include "support/PlayerOnMap.h"

namespace {

/// A real level with all that the screen over it can have, by the width of the screen.
struct LevelScreen : testing::TestWithParam<int> {
    PlayerOnMap app{GetParam()};
    // Bound to a member of app, which therefore has to be declared before it.
    const LevelState& level = app.level;

    LevelScreen() {
        DataManager::Instance()->SetRestaurantLevels(1, 18);
        for (const BOOST_TYPE type : {BOOST_TYPE::LOLLIPOP, BOOST_TYPE::HAPPY_HOUR, BOOST_TYPE::GROCERIES})
            DataManager::GetDataModel().currency.SetBooster(type, 2);
        EnterLevel(1, 12, 2);
        app.AwaitLevel();
    }
    // Counts only bubbles that still wait; an order already completed may stay active for a while.
    static std::ptrdiff_t Orders() {
        return std::ranges::count_if(CustomersManager::Instance()->CurrentOrderedActiveBubbles(),
                                     [](const OrderFoodPanel* bubble) { return bubble->IsWaiting(); });
    }
    void AwaitOrders(int count) {
        // Waits 30 s of the game at most. There may be more orders than asked for, but not fewer.
        for (int step = 0; step < 300 && Orders() < count; ++step) app.Run(0.1);
        ASSERT_GE(Orders(), count);
    }
    std::string Left(const std::string& booster) const {
        return app.Find(booster + "/count/value")->Get<Text>()->Get();
    }
    void Look(const char* what) { app.Photo("play-" + std::string(what) + "-" + std::to_string(GetParam()) + ".png"); }
};

}  // namespace

TEST_P(LevelScreen, ItsButtonsDoWhatTheyShow) {
    AwaitOrders(2);
    app.Tap("boostLollipop");
    app.Run(0.3);
    Look("lollipop");
    EXPECT_EQ(level.ServedCusNumber, 1);
    EXPECT_EQ(Left("boostLollipop"), "1");

    // The lollipop has served one guest, so the count of waiting orders has to fill up again for
    // the groceries.
    AwaitOrders(2);
    app.Tap("boostHappyHour");
    app.Run(0.3);
    EXPECT_TRUE(GameplayManager::Instance()->IsUsingBoost_HappyHour());
    EXPECT_TRUE(app.Find("boostHappyHourCountdownText"));
    // A second tap while the first happy hour lasts must not use up the other one.
    app.Tap("boostHappyHour");
    EXPECT_EQ(Left("boostHappyHour"), "1") << "one at a time";
    app.Tap("boostGroceries");
    app.Run(0.3);
    Look("groceries");
    // One guest served by the lollipop and the two waiting ones by the groceries make 3.
    EXPECT_EQ(level.ServedCusNumber, 3);

    // The recipes show only while the button is held, so this presses without letting go. The
    // level stands still until the release.
    app.Press(app.Find("menuButton")->Position() * 108);
    app.Run(0.3);
    Look("recipes");
    EXPECT_TRUE(app.Find("MenuEmpty"));
    EXPECT_EQ(level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    app.Release();
    app.Run(0.1);
    EXPECT_EQ(level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);

    app.Tap("pauseButton");
    app.Run(0.5);
    Look("pause");
    EXPECT_EQ(level.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
}

TEST_P(LevelScreen, HelpReachesAnOrderWhileItIsThereAndPraiseFollows) {
    AwaitOrders(2);
    app.Tap("boostLollipop");
    const auto orders = CustomersManager::Instance()->CurrentOrderedActiveBubbles();
    // The order that the lollipop was spent on. It has to be completed as soon as the tap is done,
    // since the result of the search is dereferenced at once.
    const OrderFoodPanel& order = **std::ranges::find_if(orders, &OrderFoodPanel::IsCompleted);
    const Ref<SceneObject> help = app.Find("booster/booster"), praise = Scenes::FindObject("effects")->Find("praise");
    // The first word of praise that is active, or null while none is shown.
    const auto said = [&] {
        const auto words = praise->Children();
        const auto found = std::ranges::find_if(words, &SceneObject::IsActive);
        return found == words.end() ? Ref<SceneObject>() : *found;
    };
    float way = 100;
    for (; order.IsActiveBubble(); app.Step()) {
        // Keeps the shortest distance of any frame, so it doesn't matter that the booster may be
        // elsewhere by the time the bubble goes. The 100 is only a start that the first frame
        // brings down.
        way = std::min(way, (help->Position() - order.WorldPosition()).Length());
        ASSERT_FALSE(said()) << "it would cover the order";
    }
    EXPECT_LT(way, 0.1f);
    ASSERT_TRUE(said());
    // Dividing by the scale of the kitchen lets one limit serve all screens: a height of 2 at
    // scale 0.8 counts as 2.5.
    const float restaurant = GameplayHierachyManager::Instance()->screenScaler->Scale().y;
    EXPECT_LT((said()->Position().y - order.WorldPosition().y) / restaurant, 2.2f) << "it hangs far above the guest";
}

/// Who holds the recipes open when something else comes up lets go of them later.
TEST_P(LevelScreen, TheRecipesMakeRoomForQuestionsAndPauses) {
    // Read once at the start, so that later presses don't depend on finding the button.
    const Vec2 recipes = app.Find("menuButton")->Position() * 108;
    const auto runs = [this] { return level.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE; };
    app.Press(recipes);
    // Escape brings up the question while the button is still held.
    app.Key(Key::Escape);
    app.Run(0.5);
    app.Release();
    app.Run(0.5);
    EXPECT_FALSE(Scenes::FindObject("MenuEmpty"));
    // The recipes have closed, but the question keeps the level stopped. Letting go of the button
    // must not start it again.
    EXPECT_FALSE(runs());
    app.Tap("UIMsgBox/btnYes");
    app.Run(0.5);
    EXPECT_TRUE(runs());

    app.Press(recipes);
    // Raises the pause event itself, again with the button held. The release after it must not end
    // the pause.
    Korvane::MonoManager::DoOnPause->Raise(true);
    app.Release();
    app.Run(0.5);
    EXPECT_TRUE(app.Find("btnResume"));
    EXPECT_FALSE(runs());
}

// The width is also part of the photos' names, so the runs don't overwrite each other's.
INSTANTIATE_TEST_SUITE_P(OnAllScreens, LevelScreen, testing::Values(1440, 1920, 2400));

TEST(LevelOpening, GivesBackOnlyTheTapsThatItTook) {
    PlayerOnMap app;
    EnterLevel(1, 12, 1);
    app.AwaitLevel();
    app.Run(3);
    Input::SetUi(false);  // by somebody else
    // The opening begins while taps are already off, and they are allowed again before it is over.
    // Were it to put back what it found at its start, they would be off for good.
    GameplayManager::Instance()->Run(LevelOpening::PlayLaunchEffect_CRT());
    Input::SetUi(true);
    app.Run(3);
    EXPECT_TRUE(Input::Ui());
}
