/*
 * Pushes SDL events at a hidden window and checks what Input and Screen make of them after a step.
 * Window points count from the upper left corner, the game's pixels from the lower left, and the
 * two may differ in scale. When the window is too wide or too narrow for the game, black bars take
 * the rest, and positions count from the edge of the picture between them.
 */
#include "input/WindowEvents.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>

#include "draw/Screen.h"
#include "support/TestApp.h"

using namespace engine;

namespace {

/// A window that nobody sees, half as large in points as the screen is in pixels.
struct WindowEventsTest : testing::Test {
    TestApp t;
    SDL_Window* window = nullptr;

    WindowEventsTest() {
        SDL_SetHint(SDL_HINT_VIDEODRIVER, "dummy");
        SDL_InitSubSystem(SDL_INIT_VIDEO);
        window = SDL_CreateWindow("", 0, 0, 960, 540, SDL_WINDOW_SHOWN);
        t.Step();
    }
    ~WindowEventsTest() override {
        SDL_DestroyWindow(window);
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
};

}  // namespace

TEST_F(WindowEventsTest, WhatHappensInTheWindowReachesTheGame) {
    ASSERT_TRUE(window) << SDL_GetError();
    Screen::SetSize(1920, 1080);
    SDL_Event press{}, key{};
    press.type = SDL_MOUSEBUTTONDOWN;
    press.button.windowID = SDL_GetWindowID(window);
    press.button.button = SDL_BUTTON_LEFT;  // in the upper left corner
    key.type = SDL_KEYDOWN;
    key.key.keysym.sym = SDLK_KP_ENTER;
    SDL_PushEvent(&press);
    SDL_PushEvent(&key);
    t.Step();
    EXPECT_TRUE(Input::Pressed());
    // The press is at point (0, 0), whose middle is (0.5, 0.5). Two pixels to a point make it (1,
    // 1) from the top, and 1080 - 1 = 1079 from the bottom.
    EXPECT_EQ(Input::Pointer(), (Vec2{1, 1079}));
    EXPECT_TRUE(Input::KeyPressed(Key::Return));
}

TEST_F(WindowEventsTest, BetweenBlackBarsThePictureKeepsAShapeThatItIsMadeFor) {
    const auto tap = [&](int x, int y) {
        SDL_Event press{};
        press.type = SDL_MOUSEBUTTONDOWN;
        press.button.windowID = SDL_GetWindowID(window);
        press.button.button = SDL_BUTTON_LEFT;
        press.button.x = x, press.button.y = y;
        SDL_PushEvent(&press);
        t.Step();
        return Input::Pointer();
    };
    const auto sizeIn = [&](int width, int height) {
        SDL_SetWindowSize(window, width, height);
        t.Step();
        return std::pair(Screen::Width(), Screen::Height());
    };
    // The picture is at most 2.4 times as wide as high: 360 * 2.4 = 864, which leaves (1280 - 864)
    // / 2 = 208 on each side. Point 208 is therefore the first column of the picture, and 200
    // gives a negative x.
    EXPECT_EQ(sizeIn(1280, 360), std::pair(864, 360));
    EXPECT_EQ(tap(208, 359), (Vec2{0.5f, 0.5f})) << "right of the bar";
    EXPECT_LT(tap(200, 359).x, 0);
    // The narrowest shape is 4 to 3: 480 wide gives 360 high and bars of 90 above and below. A
    // window of 2 to 1 lies between the limits and has no bars.
    EXPECT_EQ(sizeIn(480, 540), std::pair(480, 360));
    EXPECT_EQ(tap(479, 90), (Vec2{479.5f, 359.5f})) << "below the bar";
    EXPECT_EQ(sizeIn(1000, 500), std::pair(1000, 500));
}
