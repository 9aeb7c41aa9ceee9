#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/scene/Scenes.h"
#include "level_ui/goal/EnterLevel.h"
#include "map/flow/SceneName.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "support/PlayerOnMap.h"

TEST(ScreenShapes, CustomersAndTheirOrdersAreSeenWhole) {
    for (const int width : {1440, 1920, 2400}) {
        PlayerOnMap app(width);
        EnterLevel(1, 20, 3);
        app.AwaitLevel();
        const auto bubbles = [] { return CustomersManager::Instance()->CurrentOrderedActiveBubbles(); };
        for (int second = 0; second < 30 && bubbles().size() < 3; ++second) app.Run(1);
        ASSERT_GE(bubbles().size(), 3u);

        const Vec2 edge = Screen::CanvasSize() / 2 / Screen::UnitsPerWorldUnit;
        for (const OrderFoodPanel* bubble : bubbles())
            for (const Vec2 corner : bubble->Owner().Corners()) {
                EXPECT_LT(std::abs(corner.x), edge.x) << width;
                EXPECT_LT(corner.y, edge.y) << width;
            }
        app.Photo("level-" + std::to_string(width) + ".png");
    }
}

TEST(ScreenShapes, AllScreensOfALevelCanBeTappedThrough) {
    for (const int width : {1440, 1920}) {
        PlayerOnMap app(width);
        int photos = 0;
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
        GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
        look(0.6);
        tap("btnClose");
        app.Run(1);
        tap("btnRetry");
        GameplayManager::Instance()->OnBreak(true, true);
        look(1);
        look(4);
        app.Tap("btnGreat");
        look(5);
        EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    }
}
