/*
 * Plays the cafe through taps on the things in its kitchen and checks pancakes, the oven and its
 * trays. The fixture installs the restaurant and goes to the map; a test then enters a level, taps
 * items by name and lets game time run between the taps. Items belong to the kitchen of the
 * current level, so they can be looked up only once that is there.
 */
#include <gtest/gtest.h>

#include "data/level/LevelState.h"
#include "map/goal/EnterLevel.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"

namespace {

/// The second restaurant, played by taps on the screen.
struct Cafe : testing::Test {
    InstalledGame app;
    const LevelState& level = app.level;

    Cafe() {
        InstallRestaurant(2);
        app.GoToMap();
    }
    void Enter(int number, int stage = 1) {
        EnterLevel(2, number, stage);
        app.AwaitLevel();
    }

    static const HierachyItem& Item(const char* name) {
        // The result is used unchecked: the name must be one that this kitchen has.
        return *RestaurantController::Instance()->TryGetHierachyItem(name);
    }
    /// The first one in that state. Says whether there is one.
    bool Tap(const char* name, const std::string& state = "") {
        const HierachyItemPart* part = Item(name).FindActive(true, {state});
        if (!part) return false;
        // The touch goes to the last child of the part's object, so a change in the order of its
        // children changes what is tapped.
        app.Tap(part->go_s->Child(part->go_s->ChildCount() - 1));
        // Gives the kitchen time to react before the next look at it. A tap that finds no part
        // takes no game time.
        app.Run(0.4);
        return true;
    }
    void AwaitState(const char* name, const std::string& state) {
        // Waits for at most 200 steps of 0.1 s, which is 20 s of the game, and then fails instead
        // of hanging.
        for (int step = 0; step < 200 && !Item(name).FindActive(true, {state}); ++step) app.Run(0.1);
        EXPECT_TRUE(Item(name).FindActive(true, {state})) << name << " " << state;
    }
};

}  // namespace

TEST_F(Cafe, ItsFirstLevelTeachesToTurnPancakes) {
    Enter(1);
    app.Run(2);
    app.Photo("cafe-lesson.png");
    FollowLessons(app);
    app.Run(1);
    EXPECT_EQ(level.ServedCusNumber, 1);
    SkipLessons();
    for (int turn = 0; turn < 400 && level.LevelStarted; ++turn) {
        if (turn == 60) app.Photo("cafe-busy.png");
        // The first tap that succeeds ends the turn. Finished food goes first, then what must be
        // taken off or turned, and new batter comes last, so that nothing burns while the player
        // begins more.
        if (!Tap("stack") && !Tap("hotcake", "done") && !Tap("hotcake", "turn")) Tap("pancake");
    }
    EXPECT_EQ(level.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
    EXPECT_EQ(level.ServedCusNumber, 6);
}

TEST_F(Cafe, TheOvenBakesOneKindAtATime) {
    SkipLessons();
    Enter(10);
    app.Run(3);
    EXPECT_TRUE(Tap("croissant"));
    // The tap itself succeeds because the muffins are there to be touched. That the oven refuses
    // them shows in the counts below, where the muffin tray stays away.
    EXPECT_TRUE(Tap("muffin"));
    EXPECT_EQ(Item("croissant_tray").ActiveCount(), 1);
    EXPECT_EQ(Item("muffin_tray").ActiveCount(), 0);
    EXPECT_EQ(Item("lamp").ActiveCount(), 1);
    EXPECT_TRUE(Item("door").FindActive(true, {"shut"}));
    Tap("pancake");
    Tap("coffee", "empty");
    app.Run(3);
    app.Photo("cafe-oven.png");

    AwaitState("croissant_tray", "baked");
    EXPECT_TRUE(Item("door").FindActive(true, {"open"}));
    Tap("croissant_tray");
    // One tray fills the case with four pieces and leaves the oven free, which the muffins then
    // prove.
    EXPECT_EQ(Item("fresh_croissant").ActiveCount(), 4);
    EXPECT_EQ(Item("lamp").ActiveCount(), 0);
    Tap("muffin");
    EXPECT_EQ(Item("muffin_tray").ActiveCount(), 1);
    app.Photo("cafe-baked.png");
}

TEST_F(Cafe, WhoCannotWaitForTheOvenGetsWhatItBakes) {
    SkipLessons();
    Enter(10);
    app.Run(3);
    Tap("croissant");
    // Taps on, 0.4 s apart, until there is no tray any more. Taps that come too early must neither
    // lose the tray nor throw it away.
    for (int tap = 0; tap < 100 && Tap("croissant_tray"); ++tap) continue;
    EXPECT_EQ(Item("fresh_croissant").ActiveCount(), 4);
}

TEST_F(Cafe, ATrayThatFindsNoRoomCanBeThrownAway) {
    SkipLessons();
    Enter(10);
    app.Run(3);
    Tap("croissant");
    AwaitState("croissant_tray", "baked");
    Tap("croissant_tray");
    // The four pieces of the first tray still fill the case, so this second one will find no room.
    Tap("croissant");
    const HierachyItem& tray = Item("croissant_tray");
    const auto tapTwice = [&] {
        const auto& go = tray.GetPart(0).go_s;
        const Ref<SceneObject> touch = go->Child(go->ChildCount() - 1);
        // Both taps come without game time between them, which makes them a double tap. The
        // fixture's Tap would let 0.4 s pass after the first.
        app.Tap(touch), app.Tap(touch);
        app.Run(0.4);
    };
    tapTwice();
    EXPECT_EQ(tray.ActiveCount(), 1) << "it isn't done yet";
    AwaitState("croissant_tray", "baked");
    Tap("croissant_tray");
    EXPECT_EQ(tray.ActiveCount(), 1) << "the case is full";
    // Keeps the single tap above apart from the pair below, so that they don't count together.
    app.Run(1);
    tapTwice();
    EXPECT_EQ(tray.ActiveCount(), 0);
    EXPECT_EQ(Item("fresh_croissant").ActiveCount(), 4);
}
