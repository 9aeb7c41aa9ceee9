/*
 * Checks that an overlay button takes a tap before the game's button beneath it, and that the
 * overlay is part of the last frame's picture.
 */
#include "draw/Overlay.h"

#include <gtest/gtest.h>

#include "draw/Screen.h"
#include "draw/Texture.h"
#include "support/TestApp.h"
#include "ui/Button.h"
#include "ui/Canvas.h"

using namespace engine;

TEST(OverlayTest, ItsButtonsTakeTheTapsOfWhatLiesBelow) {
    TestApp app;
    int tool = 0, game = 0;
    Overlay::Draw->Add([&] { tool += Overlay::Button({0, 0, 200, 100}, "Stats"); });
    const auto canvas = SceneObject::Make("canvas")->Add<Canvas>();
    const auto button = SceneObject::Make("button", &canvas->Owner())->Add<Button>();
    // The game's button fills the screen, so both taps hit it. The overlay counts from the upper
    // left corner and taps from the middle: (-900, 500) is 60 from the left and 40 from the top,
    // inside 200 x 100.
    button->Owner().SetSize({1920, 1080});
    button->Clicked.Add([&] { ++game; });
    app.Step();
    app.TapAt({-900, 500});
    EXPECT_EQ(tool, 1);
    EXPECT_EQ(game, 0);
    app.TapAt({0, 0});
    EXPECT_EQ(tool, 1);
    EXPECT_EQ(game, 1);
}

TEST(OverlayTest, IsOnPhotosOfTheLastFrame) {
    AppConfig config = TestApp::DefaultConfig();
    config.output = AppConfig::Output::Software;
    TestApp app(config);
    Overlay::Draw->Add([] { Overlay::Box({0, 0, 200, 100}, "", {255, 0, 0, 255}); });
    app.Step();
    EXPECT_EQ(Screen::LastFrame()->Read(100, 50, 1, 1).at(0), (Color{255, 0, 0, 255}));
}
