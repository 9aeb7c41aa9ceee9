#include <gtest/gtest.h>

#include "assets/Resources.h"
#include "scene/Scenes.h"
#include "scene/World.h"
#include "support/TestApp.h"

using namespace engine;

/// A TestApp fails when anything was logged as an error: an unknown picture, a missing text or part.
TEST(ScreensTest, EachPackagedLayoutOpensWithoutAnError) {
    TestApp app;
    ASSERT_TRUE(Resources::Packaged());
    constexpr std::string_view screens = "Prefabs/UI/", scenes = "Prefabs/UI/scenes/";
    for (const std::string& name : Resources::Packaged()->Names()) {
        SCOPED_TRACE(name);
        if (name.starts_with(scenes))
            app.app.LoadScene(name.substr(scenes.size()));
        else if (name.starts_with(screens))
            app.Open(name.substr(screens.size()));
        app.Step();
        World::Current().Clear();
    }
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
