/*
 * Drives the game through taps on food and buttons and follows it through the level state that the
 * app holds. The first test wins three levels in a row, crosses the map after each and takes
 * photos on the way. The second starts another restaurant while a page of the map is still
 * sliding.
 */
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "map/pager/WorldMapController.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

/// From the first start on, level after level, as a new player goes.
TEST(Road, LeadsFromTheFirstStartThroughTheMapToTheThirdLevel) {
    InstalledGame app;
    const LevelState& level = app.level;
    const auto tapFood = [&](const char* name, const char* state = "") {
        FollowLessons(app);
        const HierachyItem* food = RestaurantController::Instance()->TryGetHierachyItem(name);
        const HierachyItemPart* part = food->FindActive(true, {state});
        // The part may be missing in that state, or the level may just have ended; then nothing is
        // tapped, but the time passes all the same.
        if (part && level.LevelStarted) app.TapAt(part->go_s->Child(part->go_s->ChildCount() - 1)->Position() * 108);
        app.Run(0.3);
    };
    const auto waitFor = [&](const char* what, const std::function<bool()>& happened) {
        // Waits 30 seconds at most, in 60 steps of half a second, and looks before each step.
        for (int half = 0; half < 60 && !happened(); ++half) app.Run(0.5);
        ASSERT_TRUE(happened()) << what;
    };

    for (int played = 1; played <= 3; ++played) {
        SCOPED_TRACE(played);
        EXPECT_EQ(level.CurrentLevel, played);
        // A turn makes 7 calls of at least 0.3 seconds each, so the cap of 200 turns gives a level
        // that doesn't end some 420 seconds or more.
        for (int turn = 0; turn < 200 && level.LevelStarted; ++turn) {
            for (const char* tray : {"beef", "bun", "cheese"}) tapFood(tray);
            tapFood("patty", "cooked");
            tapFood("cola", "full");
            for (const char* burger : {"bun+beef", "bun+beef+cheese"}) tapFood("burger", burger);
        }
        app.Run(4);
        app.Photo("road-won-" + std::to_string(played) + ".png");
        ASSERT_TRUE(IsOpen(UIConstants::UIGameWin));
        if (played >= 2) SkipLessons();  // the map has some of its own
        app.Tap("btnGreat");
        waitFor("the map", [&] { return Scenes::Active() == SceneName::SCENE_MAP; });
        app.Run(2);
        app.Photo("road-map-" + std::to_string(played) + ".png");
        app.Tap("btnPlay");
        app.Run(1);
        app.Photo("road-goal-" + std::to_string(played + 1) + ".png");
        // The goal window has a btnPlay of its own, hence the path.
        app.Tap("root/btnPlay");
        waitFor("the next level", [&] { return level.LevelStarted; });
    }
}

TEST(Road, LeadsIntoTheChosenRestaurantWhileTheMapStillMoves) {
    PlayerOnMap app;
    InstallRestaurant(2);
    DataManager::GetDataModel().Restaurant(2).SetUnlockState(1);
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    app.Run(1);
    app.Drag({300, 200}, {450, 200}, 0.2);
    // Nothing runs between the drag and this call, so the page is still in motion when the loading
    // begins.
    LoadRestaurantManager::LoadGameplay({.rest = 2, .level = 1, .stage = 1, .loadScene = false});
    app.Run(2);
    EXPECT_EQ(app.level.CurrentRestaurant, 2);
}
