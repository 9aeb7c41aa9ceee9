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
    EXPECT_EQ(Input::Pointer(), (Vec2{1, 1079}));
    EXPECT_TRUE(Input::KeyPressed(Key::Return));
}
