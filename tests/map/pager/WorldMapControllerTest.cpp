/*
 * Drives the map's restaurant pager with simulated drags, taps and wheel steps, and checks which
 * restaurant becomes current, where the pages come to rest and what is drawn. One fixture builds
 * on the general map fixture and records the numbers that the map change event reports. The other
 * fills its own save with three unlocked restaurants and starts a page turn without waiting for
 * its end. Simulated time passes through app.Run, so the length given there decides whether a
 * check sees the pages moving or at rest.
 */
#include "map/pager/WorldMapController.h"

#include "data/level/LevelState.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "map/goal/LevelGoalController.h"
#include "map/levels/LevelItem.h"
#include "map/screen/MapTest.h"
#include "map/screen/PopupChain.h"
#include "map/screen/WorldMapUIController.h"
#include "map/upgrades/UpgradeController.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

// Keeps the reported restaurants in the order they came, so a test can tell one page turn from two
// and a turn from none.
struct WorldMapControllerTest : MapTest {
    std::vector<int> reported;
    WorldMapControllerTest() {
        WorldMapController::onMapChangeEvent->Add([this](int restaurant) { reported.push_back(restaurant); });
    }
    int Shown() const { return levelState->CurrentRestaurant; }
    // Drags horizontally around x = 400, half of the way on either side, then waits two seconds
    // for the pages to settle. A way of 150 goes from x 325 to 475, so positive values move to the
    // right. The earlier reports are cleared first, which leaves in the list just what this swipe
    // caused.
    void Swipe(float way, double seconds) {
        reported.clear();
        app.Drag({400 - way / 2, 200}, {400 + way / 2, 200}, seconds);
        app.Run(2);
    }
};

TEST_F(WorldMapControllerTest, OpensOnTheLastRestaurantThatCanBePlayedAndLaterOnTheOneThatWasLeft) {
    Open(2);
    Enter();
    EXPECT_EQ(Shown(), 2);
    EXPECT_EQ(reported, std::vector{2});
    app.Tap("btnPrevious");
    app.Run(2);
    EXPECT_EQ(Shown(), 1);
    // Loading the scene again must bring back page 1, which the player left, although restaurant 2
    // is still the last that can be played.
    app.app.LoadScene("SceneMap");
    app.Run(1);
    EXPECT_EQ(Shown(), 1);
}

TEST_F(WorldMapControllerTest, SwipesTurnPagesUpToTheLastOpenRestaurant) {
    Open(2);
    Enter();
    // The rows build on one another and can't be reordered freely. The map opens on 2, the first
    // row turns to 1, the second back to 2, the third stays there, the fourth turns to 1, and the
    // fifth has nowhere left to go. An empty turnsTo means that no change may be reported.
    struct {
        float way;
        double seconds;
        std::vector<int> turnsTo;
    } const swipes[]{{150, 0.2, {1}},   // to the right leads back
                     {-150, 0.2, {2}},  // a quick one turns the page
                     {150, 0.6, {}},    // a slow one only if it goes half the way
                     {1100, 0.8, {1}},
                     {150, 0.2, {}}};  // there is none before the first
    for (const auto& [way, seconds, turnsTo] : swipes) {
        Swipe(way, seconds);
        EXPECT_EQ(reported, turnsTo) << way << " in " << seconds;
    }
    // The rows above end on page 1, so this returns to 2, the last open restaurant, before the
    // locked one is tried.
    Swipe(-150, 0.2);
    for (const int width : {2400, 1440, 1920}) {
        app.Resize(width, 1080);
        // Short and quick, long and quick, long and slow: the first and the last of these did turn
        // a page in the rows above, so here it is the lock that holds them back.
        for (const auto& [way, seconds] : {std::pair{-150, 0.2}, {-1100, 0.2}, {-1100, 0.8}}) {
            Swipe(static_cast<float>(way), seconds);
            EXPECT_EQ(Shown(), 2) << "the third one is locked";
            // Children count from 0 and restaurants from 1, so Child(1) is the page of restaurant
            // 2. It is back in place when its x equals that of the view around it.
            EXPECT_NEAR(app.Find("pages/content")->Child(1)->Position().x, app.Find("pages")->Position().x, 0.01f)
                << "its page glides back";
        }
        app.Photo("map-locked-" + std::to_string(width) + ".png");
    }
    // Nine refused swipes must leave nothing behind that would swallow the next turn or double it.
    Swipe(150, 0.2);
    EXPECT_EQ(reported, std::vector{1}) << "the next swipe turns one page";
}

/// The second of three restaurants comes into view, and the player doesn't wait.
struct TurningPage : testing::Test {
    PlayerOnMap app;

    TurningPage() {
        DataModel& save = DataManager::GetDataModel();
        // Each pair is a restaurant and the number of its finished levels, all with stage 1
        // passed. The goal that play offers follows from this: one finished level in restaurant 2
        // makes level 2 at stage 1 the next. The save is filled before the scene loads, so the map
        // starts out with it.
        for (const auto& [id, levels] : {std::pair{1, 3}, {2, 1}, {3, 0}}) {
            if (id > 1) InstallRestaurant(id);
            save.Restaurant(id).SetUnlockState(1);
            for (int level = 1; level <= levels; ++level)
                save.Restaurant(id).dataLevelStage.SetInt(std::to_string(level), 1);
            save.Restaurant(id).SetLevels(levels);
        }
        app.app.LoadScene("SceneMap");
        app.Run(1);
    }
    // Starts a turn from page 1 to page 2 and returns without waiting for it to end; the caller
    // chooses how far it gets. Popups are closed first so that they can't catch the input, and the
    // jump to page 1 gets a second to settle so that turns begin from the same place.
    void Turn(bool swipes) {
        PopupManager::Instance()->ClearAllPopWindows();
        PopupManager::Instance()->TellIfSceneIsFree();
        WorldMapController::Instance()->SrollToPageWorldMap(1);
        app.Run(1);
        swipes ? app.Drag({600, 200}, {400, 200}, 0.1) : app.Tap("btnNext");
    }
    // Gives an empty string while the goal popup is closed, so a comparison fails plainly and
    // nothing is looked up in a popup that isn't there.
    static std::string Goal() {
        return IsOpen(UIConstants::UILevelGoal)
                   ? LevelGoalController::Instance()->Owner().Find("txtNameRestaurant")->Get<Text>()->Get()
                   : "";
    }
};

TEST_F(TurningPage, WhateverIsTappedMeansTheRestaurantThatComes) {
    // Gives 0 when no upgrade screen is in the scene, which can't be mistaken for one of the
    // restaurants 1 to 3.
    const auto kitchen = [] {
        const auto screens = Scenes::FindAll<UpgradeController>();
        return screens.empty() ? 0 : screens.front()->Kitchen().mapId;
    };
    for (const bool swipes : {false, true}) {
        for (const double after : {0.0, 0.2, 0.5, 2.0}) {
            SCOPED_TRACE((swipes ? "swiped " : "the arrow ") + std::to_string(after));
            // The button comes as a function so that it is looked up after the turn has begun,
            // right before the tap. With after at 0 no extra time passes between the turn and the
            // tap.
            const auto tap = [&](const std::function<Ref<SceneObject>()>& button) {
                Turn(swipes);
                if (after > 0) app.Run(after);
                app.Tap(button());
                app.Run(1.5);
            };
            tap([this] { return app.Find("btnPlay"); });
            EXPECT_EQ(Goal(), "Level 2 · Stage 1");
            EXPECT_EQ(levelState->CurrentRestaurant, 2);
            tap([this] { return app.Find("btnUpgrade"); });
            EXPECT_EQ(kitchen(), 2);
            // The arrow counts from the restaurant that is coming, even in mid-turn: from 1 the
            // first step leads to 2 and this one to 3.
            tap([this] { return app.Find("btnNext"); });
            EXPECT_EQ(levelState->CurrentRestaurant, 3);
        }
    }
}

/// As a touchpad sends it.
TEST_F(TurningPage, AClickWithinAFrameMeansItToo) {
    Turn(false);
    app.Run(0.2);
    const Ref<SceneObject> play = app.Find("btnPlay");
    // Raw input events take pixels, so the middle of the button goes from its own space to the
    // world and from there to the screen.
    const Vec2 middle = Screen::ToPixels(play->ToWorld().Apply(play->LocalRect().Center()));
    // There is no Run between press and release, so no simulated time lies between them.
    Input::Feed({InputEvent::Kind::Press, middle});
    Input::Feed({InputEvent::Kind::Release, middle});
    app.Run(1.5);
    EXPECT_EQ(Goal(), "Level 2 · Stage 1");
}

TEST_F(TurningPage, ATapOnALevelThatMakesRoomForAnotherDoesNothing) {
    const auto tap = [this](std::size_t place, double after) {
        Turn(false);
        app.Run(after);
        app.Tap(app.Find("scrollLevel")->AllBelow<LevelItem>().at(place)->Owner().Child("btnLevel"));
        app.Run(1);
        EXPECT_EQ(levelState->CurrentRestaurant, 2);
    };
    // After 0.2 seconds the level list is still changing over, so a tap on one of its first six
    // places must open nothing.
    for (std::size_t place = 0; place < 6; ++place) {
        tap(place, 0.2);
        EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup()) << place;
    }
    // Once the turn is over the same place works again. Level 1 of restaurant 2 has stage 1
    // passed, hence stage 2.
    tap(0, 2);
    EXPECT_EQ(Goal(), "Level 1 · Stage 2");
}

TEST_F(TurningPage, TheGoalOfALevelKeepsItsRestaurant) {
    WorldMapUIController::Instance()->OnClickBtnLevel(1, 4, 1);
    app.Run(0.5);
    // The pager moves on to 2 beneath the open goal. Play must still start the level in restaurant
    // 1, both right after the tap and once the level has loaded.
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    app.Tap("UILevelGoal/btnPlay");
    EXPECT_EQ(levelState->CurrentRestaurant, 1);
    app.AwaitLevel();
    EXPECT_EQ(levelState->CurrentRestaurant, 1);
}

TEST_F(TurningPage, TheWheelLeavesNoPageHalfway) {
    // A wheel event carries steps but no position, so the pointer has to be over the pages
    // beforehand.
    app.Move({500, 200});
    for (const float steps : {-1.0f, 1.0f}) {
        Input::Feed({InputEvent::Kind::Wheel, {0, steps}});
        app.Run(1);
        EXPECT_NEAR(app.Find("pages/content")->Child(0)->Position().x, app.Find("pages")->Position().x, 0.01f);
    }
}

TEST_F(TurningPage, NothingOpensByItselfMeanwhile) {
    Turn(false);
    EXPECT_FALSE(PopupChain::IsPlayerFree());
    app.Run(1);
    EXPECT_TRUE(PopupChain::IsPlayerFree());
    // A drag that is still held keeps the player busy too, even before it has turned a page.
    app.Press({500, 200});
    app.Move({400, 200});
    EXPECT_FALSE(PopupChain::IsPlayerFree());
    app.Release();
}

TEST_F(WorldMapControllerTest, APageWhosePackHasComeGetsItsPlace) {
    // Enter comes before Open here, so the map is built while the pack of restaurant 2 isn't there
    // yet. When the pager is sent to it afterwards, its page must have gained exactly one child.
    Enter();
    const auto places = [&] { return app.Find("pages/content")->Child(1)->ChildCount(); };
    const int before = places();
    Open(2);
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    EXPECT_EQ(places(), before + 1);
    EXPECT_EQ(Shown(), 2);
    WorldMapController::Instance()->SrollToPageWorldMap(7);
    EXPECT_EQ(Shown(), 2) << "there is no such restaurant";
}

TEST_F(WorldMapControllerTest, ADotStandsOutForThePageInView) {
    Open(2);
    Enter();
    // Gives the index of the widest dot, counted from 0, so restaurant 2 is dot 1. On a tie
    // max_element returns the first, so dots of equal size would give 0 and fail the first check.
    const auto largest = [&] {
        const auto dots = app.Find("pageSelectionIcons")->Children();
        const auto width = [](const Ref<SceneObject>& dot) { return dot->Size().x; };
        return std::ranges::max_element(dots, {}, width) - dots.begin();
    };
    EXPECT_EQ(largest(), 1);
    app.Tap("btnPrevious");
    app.Run(2);
    EXPECT_EQ(largest(), 0);
}

TEST_F(WorldMapControllerTest, WhatAPageHidesIsNotDrawn) {
    Enter();
    const auto sky = app.Find("CanvasMap")->Find("sky");
    const auto pages = app.Find("pages/content");
    EXPECT_FALSE(sky->IsShown());
    EXPECT_FALSE(pages->Child(0)->Find("land")->IsShown()) << "a restaurant stands there";
    EXPECT_TRUE(pages->Child(1)->Find("land")->IsShown());
    // The pages are pulled 350 to the right and held, which uncovers the sky to the left of the
    // first page. After the release they glide back and cover it again.
    app.Press({400, 200});
    app.Move({450, 200});
    app.Move({750, 200});
    EXPECT_TRUE(sky->IsShown()) << "it lies before the first page";
    app.Photo("map-before-first.png");
    app.Release();
    app.Run(2);
    EXPECT_FALSE(sky->IsShown());
}
