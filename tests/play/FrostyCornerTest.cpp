/*
 * Checks the timed food of the third restaurant by tapping kitchen items and reading their
 * animation names as states. Enter comes first in each test, since Get, StateOf and Tap look items
 * up in the kitchen of the running level. Tap also lets 0.4 s pass, so the taps themselves are
 * part of the times that the tests measure.
 */
#include <gtest/gtest.h>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "map/goal/EnterLevel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"
#include "support/Popups.h"

namespace {

/// In the third restaurant, where ice cream melts and tea spills.
struct FrostyCorner : testing::Test {
    InstalledGame app;

    FrostyCorner() {
        InstallRestaurant(3);
        app.GoToMap();
    }
    void Enter(int number, int stage) {
        EnterLevel(3, number, stage);
        app.AwaitLevel();
        app.Run(2);  // the kitchen presents itself
    }
    // The name must belong to an item of the entered level, as the result is dereferenced at once.
    HierachyItem& Get(const char* name) { return *RestaurantController::Instance()->TryGetHierachyItem(name); }
    std::string StateOf(const char* name, int part = 0) { return Get(name).GetPart(part).AnimationName(); }
    void Tap(const std::string& name, int part = 0) {
        const auto& go = Get(name.c_str()).GetPart(part).go_s;
        // Aims at the last child of the part, so the part needs at least one.
        app.TapAt(go->Child(go->ChildCount() - 1)->Position() * 108);
        app.Run(0.4);
    }
};

}  // namespace

TEST_F(FrostyCorner, EachScoopCoolsTheIceCreamAgain) {
    Enter(9, 1);
    Tap("cone"), Tap("strawberry");
    EXPECT_EQ(StateOf("icecream"), "cone+strawberry");
    app.Run(7);
    app.Photo("ice-melting.png");
    Tap("vanilla");
    // The state names the flavours in a fixed order, not in that of the taps: strawberry went in
    // first here.
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla+strawberry");
    // 7.4 s from the vanilla, with its tap, but almost 15 s from the strawberry. Only a clock that
    // starts again with each scoop leaves the ice cream whole; 4 s later it is past 9 s.
    app.Run(7);
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla+strawberry") << "9 s from the last scoop on";
    app.Run(4);
    EXPECT_EQ(StateOf("icecream"), "melted");
}

TEST_F(FrostyCorner, TwoTapsOnOneFlavourFillTwoCones) {
    Enter(9, 1);
    // The second vanilla passes over the cone that has it already and goes into the next one.
    Tap("cone"), Tap("cone"), Tap("vanilla"), Tap("vanilla");
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla");
    EXPECT_EQ(StateOf("icecream", 1), "cone+vanilla");
    app.Photo("ice-two-cones.png");
    Tap("vanilla");
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla") << "both are full of it";
    Tap("strawberry");
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla+strawberry");
    EXPECT_EQ(StateOf("icecream", 1), "cone+vanilla");
}

TEST_F(FrostyCorner, OnlyGoodFoodIsMissedInTheBin) {
    SkipLessons();
    Enter(7, 1);
    Tap("cone"), Tap("vanilla");
    app.Run(12);
    ASSERT_EQ(StateOf("icecream"), "melted");
    // Two taps throw a part away. Melted ice cream goes without a question.
    Tap("icecream"), Tap("icecream");
    EXPECT_EQ(Get("icecream").ActiveCount(), 0);
    EXPECT_FALSE(IsOpen(UIConstants::UINeedSecondChance));

    Tap("cone"), Tap("cone"), Tap("icecream"), Tap("icecream");
    EXPECT_TRUE(IsOpen(UIConstants::UINeedSecondChance));
    app.Run(1);
    // Enough gems to accept the deal, which closes the window.
    DataManager::GetDataModel().currency.SetGem(20);
    app.Tap("btnDeal");
    app.Run(0.3);
    ASSERT_FALSE(IsOpen(UIConstants::UINeedSecondChance));
    // Whoever goes on tapping hits what was behind the window.
    for (int tap = 0; tap < 4; ++tap) Tap("icecream", 1);
    // One of the two cones is left, and four taps over 1.6 s haven't thrown it away. After a pause
    // of 0.6 s, two taps do.
    EXPECT_EQ(Get("icecream").ActiveCount(), 1);
    app.Run(0.6);
    Tap("icecream", 1), Tap("icecream", 1);
    EXPECT_EQ(Get("icecream").ActiveCount(), 0) << "that was meant";
}

TEST_F(FrostyCorner, TeaSpillsUnlessTheShakerIsStoppedInTime) {
    Enter(6, 2);
    Tap("shaker");
    // With the tap's 0.4 s this is 6.2 s of shaking, when the tea is ready; at 11.2 s it has
    // spilled.
    app.Run(5.8);
    EXPECT_EQ(StateOf("shaker"), "ready");
    app.Run(5);
    EXPECT_EQ(StateOf("shaker"), "spilled");
    app.Photo("ice-spilled.png");
    Tap("shaker"), Tap("shaker");
    app.Run(1);
    EXPECT_EQ(StateOf("shaker"), "idle") << "it was wiped up";

    Tap("shaker");
    app.Run(6);
    // After 6.4 s, between ready and spilled, a tap pours the tea.
    Tap("shaker");
    EXPECT_EQ(Get("tea").ActiveCount(), 1);
    app.Run(1);
    // The first tea is still there, so this tap must not start the shaker.
    Tap("shaker");
    EXPECT_EQ(StateOf("shaker"), "idle") << "there is no room for another one";
}

TEST_F(FrostyCorner, TheFirstTeaIsPouredForWhoCannotWait) {
    Enter(6, 1);
    FollowLessons(app);
    EXPECT_EQ(StateOf("shaker"), "shake");
    // A tap each 0.4 s, for 10 s at most. Tapping too early must not keep the tea from being
    // poured in the end.
    for (int tap = 0; tap < 25 && Get("tea").ActiveCount() == 0; ++tap) Tap("shaker");
    EXPECT_EQ(Get("tea").ActiveCount(), 1) << StateOf("shaker");
}
