#include <gtest/gtest.h>

#include "engine/draw/Screen.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "level_ui/goal/EnterLevel.h"
#include "map/flow/SceneName.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "support/TestApp.h"

static void AwaitLevel(TestApp& app) {
    for (int second = 0; second < 30 && !GameplayManager::Level->LevelStarted; ++second) app.Run(1);
    app.TakeErrors();  // there is no server
}

TEST(ScreenShapes, CustomersAndTheirOrdersAreSeenWhole) {
    for (const int width : {1440, 1920, 2400}) {
        AppConfig config = TestApp::DefaultConfig();
        config.width = width;
        TestApp app(config);
        Reachability::Force(NetworkState::Offline);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        AwaitLevel(app);
        GameplayManager::Instance()->OnQuitGameplay();
        app.Run(3);
        EnterLevel(1, 20, 3);
        AwaitLevel(app);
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
