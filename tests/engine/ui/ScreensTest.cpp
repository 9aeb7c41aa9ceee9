#include <gtest/gtest.h>

#include "assets/Resources.h"
#include "map/flow/GameManager.h"
#include "net/Reachability.h"
#include "scene/Scenes.h"
#include "support/LevelApp.h"

using namespace engine;

// A TestApp fails when anything was logged as an error: an unknown picture, a missing text or part.

static constexpr std::string_view ScreenFiles = "Prefabs/UI/";

TEST(ScreensTest, EachPackagedLayoutOpensWithoutAnError) {
    LevelApp app;
    GameApp::Add<GameManager>();
    const std::vector<std::string> names = Resources::Names();
    ASSERT_FALSE(names.empty());
    for (const std::string& name : names) {
        if (!name.starts_with(ScreenFiles) || name.starts_with("Prefabs/UI/scenes/")) continue;
        SCOPED_TRACE(name);
        app.Open(name.substr(ScreenFiles.size()))->Destroy();
    }
}

/// The others need the managers that it brings, and have tests of their own.
TEST(ScreensTest, TheFirstSceneBeginsWithoutAnError) {
    TestApp app;
    Reachability::Force(NetworkState::Verified);
    app.app.LoadScene("DownloadData");
    app.Step();
}

/// To be looked at, in the shapes that screens have.
TEST(ScreensTest, TheWidgetsArePhotographed) {
    for (const int width : {1920, 1440, 2400}) {
        AppConfig config = TestApp::DefaultConfig();
        config.width = width;
        TestApp app(config);
        app.Open("test/Widgets");
        app.Tap("typed");
        app.Run(0.1);
        app.Photo("widgets-" + std::to_string(width) + ".png");
    }
}
