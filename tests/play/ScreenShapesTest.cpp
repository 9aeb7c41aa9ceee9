/*
 * Checks that levels, map and windows fit screens of different widths, both when started at a
 * width and when resized while running. Most checks compare corners in world units with the
 * screen's edge or with other objects; the kitchen tests compare lists of positions entry by
 * entry, which needs the same objects in the same order on both sides. Others play or tap through
 * a level and rely on a tap failing when its target is out of reach.
 */
#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/ScrollView.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UIPopWindows.h"
#include "map/goal/EnterLevel.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "support/Cook.h"
#include "support/Packs.h"
#include "support/PlayerOnMap.h"

TEST(ScreenShapes, CustomersAndTheirOrdersAreSeenWhole) {
    for (const int width : {1440, 1920, 2400}) {
        PlayerOnMap app(width);
        EnterLevel(1, 20, 3);
        app.AwaitLevel();
        const auto bubbles = [] { return CustomersManager::Instance()->CurrentOrderedActiveBubbles(); };
        // Guests come at their own pace, so up to 30 seconds are allowed until three orders hang
        // at once.
        for (int second = 0; second < 30 && bubbles().size() < 3; ++second) app.Run(1);
        ASSERT_GE(bubbles().size(), 3u);

        // Half the canvas, turned into world units, is the distance from the middle of the screen
        // to its edges. Corners are measured from the same middle, so one comparison with the
        // absolute value covers left and right.
        const Vec2 edge = Screen::CanvasSize() / 2 / Screen::UnitsPerWorldUnit;
        for (const OrderFoodPanel* bubble : bubbles())
            for (const Vec2 corner : bubble->Owner().Corners()) {
                EXPECT_LT(std::abs(corner.x), edge.x) << width;
                // Only the upper edge is checked for the height.
                EXPECT_LT(corner.y, edge.y) << width;
            }
        app.Photo("level-" + std::to_string(width) + ".png");
    }
}

TEST(ScreenShapes, CustomersComeFromOutsideThePicture) {
    PlayerOnMap app(2560);
    EnterLevel(1, 12, 1);
    const auto customers = CustomersManager::Instance();
    // Goes frame by frame, so that the pictures below are taken in the very frame in which the
    // first guest becomes active. Larger steps would let the guest walk into view first.
    for (int frame = 0; frame < 1800 && !customers->ActiveCount(); ++frame) app.Step();
    ASSERT_EQ(customers->ActiveCount(), 1);
    // No frame runs between the two pictures. The only change is that the guests are gone, so
    // equal pixels mean that the guest couldn't be seen.
    const auto with = Screen::Capture();
    customers->OnShutdown();
    EXPECT_TRUE(with->Pixels() == Screen::Capture()->Pixels());
}

namespace {

/// Where each thing of the restaurant is, its clocks among them, and how high the orders hang.
std::vector<Vec2> Places() {
    std::vector<Vec2> places;
    // A lambda can't name itself, so it is handed to itself as the first argument. Guests are
    // skipped with all that hangs below them, because they walk and would spoil the comparison.
    const auto add = [&places](const auto& self, const SceneObject& object) -> void {
        if (object.Get<Customer>()) return;
        places.push_back(object.Position());
        for (const auto& child : object.OwnChildren()) self(self, *child);
    };
    add(add, *GameplayHierachyManager::Instance()->Restaurant());
    // Only the height of the bubble counts; the 0 keeps the guest's place in the row out of it.
    // There must be a guest in the scene by now, which is why the callers let some seconds pass
    // before they ask.
    places.push_back({0, Scenes::FindAll<Customer>().front()->Bubble().WorldPosition().y});
    return places;
}

/// Draws at the window while she cooks. What lies off the screen can't be tapped, which fails the test.
struct RestlessCook : Cook {
    // The app is kept by reference and has to outlive the cook.
    explicit RestlessCook(TestApp& theApp) : Cook(theApp, 0.5f), window(theApp) {}
    bool TapOnce() override {
        static constexpr std::pair<int, int> shapes[]{{1440, 1080}, {1920, 1200}, {2560, 1080}, {1920, 1080}};
        // Every eighth tap changes the window first and then taps in the new shape. Tap 8 takes
        // entry 1, 1920 by 1200, tap 16 entry 2, tap 24 entry 3, and tap 32 starts over with entry
        // 0, 1440 by 1080.
        if (++taps % 8 == 0) {
            const auto [width, height] = shapes[taps / 8 % std::size(shapes)];
            window.Resize(width, height);
            window.Photo("window-" + std::to_string(width) + "-" + std::to_string(height) + ".png");
        }
        return Cook::TapOnce();
    }
    TestApp& window;
    std::size_t taps = 0;
};

}  // namespace

TEST(ScreenShapes, AKitchenFitsAnotherWindowAsIfItWereBuiltForIt) {
    // Both kinds of kitchen run equally long after entering, so that they are compared at the same
    // moment of the level.
    const auto enter = [](TestApp& app) {
        EnterLevel(1, 12, 1);
        app.Run(9);
    };
    PlayerOnMap changed;
    enter(changed);
    std::map<int, std::vector<Vec2>> places;
    // One kitchen goes through all the widths while it stands. The places are read right after
    // each change, without a frame in between.
    for (const int width : {1440, 2560, 1920}) {
        changed.Resize(width, 1080);
        places[width] = Places();
    }
    for (const auto& [width, then] : places) {
        PlayerOnMap built(width);
        enter(built);
        const std::vector<Vec2> wanted = Places();
        ASSERT_EQ(then.size(), wanted.size());
        // A hundredth of a world unit is allowed for rounding.
        for (std::size_t i = 0; i < then.size(); ++i) EXPECT_LT((then[i] - wanted[i]).Length(), 0.01f) << width;
    }
}

TEST(ScreenShapes, AKitchenStaysAsItIsWhileTheMapShowsAnother) {
    PlayerOnMap app;
    InstallRestaurant(2);
    DataManager::GetDataModel().Restaurant(2).SetUnlockState(1);
    DataManager::Instance()->SetItemUpgradeData(1, 3, 3);  // the soda machine has grown
    // Unloads what was built before the upgrade, so that the first visit already shows the grown
    // machine.
    LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    const auto enter = [&app] {
        EnterLevel(1, 12, 1);
        app.Run(9);
        return Places();
    };
    const std::vector<Vec2> before = enter();
    app.GoToMap();
    WorldMapController::Instance()->SrollToPageWorldMap(2);
    app.Run(1);
    // The size changes while the kitchen is out of sight and the map shows the page of restaurant
    // 2. Neither may leave a trace in restaurant 1.
    for (const int width : {2400, 1920}) app.Resize(width, 1080);
    const std::vector<Vec2> after = enter();
    // The loop below uses one index for both lists, so their lengths have to agree first.
    ASSERT_EQ(after.size(), before.size());
    for (std::size_t i = 0; i < after.size(); ++i) EXPECT_LT((after[i] - before[i]).Length(), 0.01f);
}

TEST(ScreenShapes, ALevelIsWonInAWindowThatChanges) {
    PlayerOnMap app;
    EnterLevel(1, 12, 1);
    app.AwaitLevel();
    RestlessCook(app).PlayLevel();
    EXPECT_EQ(app.level.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
}

TEST(ScreenShapes, AllScreensOfALevelCanBeTappedThrough) {
    for (const int width : {1440, 1920}) {
        PlayerOnMap app(width);
        int photos = 0;
        // Lets the screen settle, then takes a photo. The counter numbers the photos of one width
        // in the order of the walk.
        const auto look = [&](double seconds) {
            app.Run(seconds);
            app.Photo("level-screens-" + std::to_string(width) + "-" + std::to_string(++photos) + ".png");
        };
        const auto tap = [&](const char* button) {
            app.Tap(button);
            look(0.6);
        };
        WorldMapUIController::Instance()->OnClickBtnLevel(1, 19, 2, 0);
        look(0.6);
        app.Tap("btnPlay");
        app.AwaitLevel();
        look(5);
        tap("pauseButton");
        tap("btnBack");
        tap("btnYes");
        // The warning is opened by a call, so that no food has to be thrown away for it.
        GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
        look(0.8);
        tap("btnClose");
        app.Run(1);
        tap("btnRetry");
        // The level is ended by a call as well, instead of being cooked to its end. The window
        // with btnGreat has the 5 seconds of the next two looks to come up.
        GameplayManager::Instance()->OnBreak(true, true);
        look(1);
        look(4);
        app.Tap("btnGreat");
        look(5);
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    }
}

TEST(ScreenShapes, TheWindowsOfTheMapLieWithinTheScreen) {
    using namespace UIConstants;
    PlayerOnMap app;
    for (const char* popup :
         {UIEmailBox, UIUserTrophy, UIUserProfile, UIDecorate, UIEvent, UIEventLeaderBoard, UIBuyHeart, UIAskHeart,
          UIAcceptHeart, UISendHeart, UISocial, UISocialAvatar, UIReferal, UISetting}) {
        // Filled by the callback once the window is loaded. The half second after opening gives it
        // time for that, before the loop reads it.
        Ref<UIPopWindows> window;
        PopupManager::Instance()->OpenPopupWindows(popup, {.onLoaded = [&](const auto& made) { window = made; }});
        app.Run(0.5);
        for (const int width : {1440, 2400, 1920}) {
            app.Resize(width, 1080);
            const Vec2 edge = Screen::CanvasSize() / 2 / Screen::UnitsPerWorldUnit;
            for (const auto& button : window->Owner().Find("root")->AllBelow<Button>()) {
                // Hidden buttons can't be tapped, and those in a scroll view may lie outside until
                // they are scrolled to.
                if (!button->Owner().IsShown() || button->Owner().GetAbove<ScrollView>()) continue;
                for (const Vec2 corner : button->Owner().Corners())
                    EXPECT_TRUE(std::abs(corner.x) < edge.x && std::abs(corner.y) < edge.y)
                        << popup << ": " << button->Owner().Name() << " at " << width;
            }
        }
        // Removed before the next one opens, so that each window is measured alone.
        PopupManager::Instance()->DestroyUIPopup(popup);
    }
    app.TakeErrors();  // without a server
}

TEST(ScreenShapes, NoButtonOfTheMapCoversAnother) {
    PlayerOnMap app;
    const WorldMapUIController& map = *WorldMapUIController::Instance();
    // Shown by force, so that the check covers these buttons whatever the player has reached so
    // far.
    for (const char* late :
         {"btnShop", "btnUpgrade", "btnLollipop", "btnDecorate", "btnHappiness", "btnAchievement", "btnSocial",
          "btnRate", "btnStarterPack", "btnWatchAd", "btnEvent", "btnPrevious", "btnNext"})
        map.Owner().Find(late)->SetActive(true);
    for (const int width : {1440, 2400, 1920}) {
        app.Resize(width, 1080);
        std::vector<Ref<SceneObject>> buttons;
        for (const auto& button : map.Owner().AllBelow<Button>())
            if (button->Owner().IsShown() && !button->Owner().GetAbove<ScrollView>())
                buttons.push_back(&button->Owner());
        // Keeps the test from passing because hardly any buttons were found.
        EXPECT_GE(buttons.size(), 15u);
        const auto place = [](const Ref<SceneObject>& button) {
            const auto corners = button->Corners();
            return Rect::Between(corners[0], corners[2]);
        };
        for (const auto& one : buttons)
            for (const auto& other : buttons) {
                // Compares areas, so buttons that merely touch pass: a shared strip of width 0 has
                // the area 0. Each pair comes up twice, and a button paired with itself is let
                // through by the first condition.
                const Vec2 shared = place(one).Overlap(place(other)).Size();
                EXPECT_TRUE(one == other || shared.x * shared.y < 0.001f)
                    << one->Name() << " and " << other->Name() << " at " << width;
            }
    }
}

TEST(ScreenShapes, WhatStandsOnAPageStaysAboveTheDots) {
    PlayerOnMap app;
    for (const int id : {2, 3}) {
        InstallRestaurant(id);
        DataManager::GetDataModel().Restaurant(id).SetUnlockState(1);
    }
    // Loads the map again, now that both restaurants are installed and unlocked.
    app.app.LoadScene(SceneName::SCENE_MAP);
    app.Run(1);
    WorldMapController::Instance()->SrollToPageWorldMap(2);  // with both its neighbours
    app.Run(1);
    const Ref<SceneObject> pages = app.Find("pages"), curtain = pages->Find("curtain");
    // Shown by force, so that its lock can be measured below.
    curtain->SetActive(true);
    for (const int width : {1440, 2400, 1920}) {
        app.Resize(width, 1080);
        // Corner 2 gives the upper edge of the dots, and corner 0 below gives the lower edge of a
        // picture.
        const float dots = app.Find("pageSelectionIcons")->Corners()[2].y;
        int places = 0;
        for (const auto& image : pages->AllBelow<Image>()) {
            const SpritePtr sprite = image->sprite;
            if (!sprite || (sprite->name != "house" && sprite->name != "cafe" && sprite->name != "kiosk")) continue;
            EXPECT_GT(image->Owner().Corners()[0].y, dots) << sprite->name << " at " << width;
            ++places;
        }
        // The pictures are picked by sprite name. If one were renamed, it would drop out of the
        // loop unnoticed, and this count would tell.
        EXPECT_EQ(places, 3);
        EXPECT_GT(curtain->Find("spineLock")->Position().y, dots) << width;
    }
}
