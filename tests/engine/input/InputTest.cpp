/*
 * Feeds input events as a window would and checks what the game sees of them. Fed events wait
 * until the next Step, which works them off in their order and sets what was pressed, held and
 * released for that frame. App events such as pause, focus and resizing take the same way. Further
 * tests cover the clock in a frame that takes long, and what Device does with ids, the clipboard
 * and addresses.
 */
#include "input/Input.h"

#include <gtest/gtest.h>
#include <SDL2/SDL.h>

#include <thread>

#include "base/Log.h"
#include "draw/Screen.h"
#include "input/Device.h"
#include "scene/App.h"
#include "scene/SceneObject.h"
#include "storage/Files.h"
#include "support/TestFolder.h"
#include "time/Clock.h"

using namespace engine;
using Kind = InputEvent::Kind;

namespace {

struct InputTest : testing::Test {
    App app;
};

}  // namespace

TEST_F(InputTest, AFrameKnowsWhatWentDownAndUpInIt) {
    Input::Feed({Kind::Press, {10, 20}});
    Input::Feed({Kind::Move, {30, 40}});
    Input::Feed({.kind = Kind::KeyDown, .key = Key::Keypad1});
    EXPECT_FALSE(Input::AnyPressed());
    app.Step(0.02);
    // The press came at (10, 20), but the pointer stands where the last event of the frame left
    // it.
    EXPECT_EQ(Input::Pointer(), (Vec2{30, 40}));
    EXPECT_TRUE(Input::Pressed() && Input::Held() && !Input::Released());
    EXPECT_TRUE(Input::KeyPressed(Key::Keypad1) && Input::KeyHeld(Key::Keypad1));
    EXPECT_EQ(Input::Digit(), 1);

    // The key is still down, so this one is no new press: it is held but not pressed, and Digit,
    // which goes by presses, gives -1.
    Input::Feed({.kind = Kind::KeyDown, .key = Key::Keypad1});  // held, it repeats
    app.Step(0.02);
    EXPECT_FALSE(Input::AnyPressed());
    EXPECT_TRUE(Input::AnyHeld());
    EXPECT_EQ(Input::Digit(), -1);

    Input::Feed({.kind = Kind::KeyUp, .key = Key::Keypad1});
    Input::Feed({Kind::Release, {30, 40}});
    app.Step(0.02);
    EXPECT_TRUE(Input::Released() && Input::KeyReleased(Key::Keypad1));
    EXPECT_FALSE(Input::AnyHeld());

    // A tap shorter than a frame must not get lost: it counts as pressed and released at once, but
    // not as held.
    Input::Feed({Kind::Press, {}});
    Input::Feed({Kind::Release, {}});
    app.Step(0.02);
    EXPECT_TRUE(Input::Pressed() && Input::Released() && !Input::Held());
}

TEST_F(InputTest, TheGameHearsOfPauseFocusAndItsEndInTheirOrder) {
    std::string heard;
    App::Paused->Add([&](bool on) { heard += on ? "P" : "p"; });
    App::Focused->Add([&](bool on) { heard += on ? "F" : "f"; });
    App::Quitting->Add([&] { heard += "Q"; });
    Input::Feed({.kind = Kind::Focused, .on = false});
    Input::Feed({.kind = Kind::Paused, .on = true});
    // A second pause in a row is passed on like the first, hence the two P.
    Input::Feed({.kind = Kind::Paused, .on = true});
    Input::Feed({.kind = Kind::Paused, .on = false});
    Input::Feed({.kind = Kind::Focused, .on = true});
    Input::Feed({Kind::Resized, {1440, 1080}});
    app.Step(0.02);
    EXPECT_EQ(heard, "fPPpF");
    EXPECT_EQ(Screen::Width(), 1440);
    // Run ends with this event and tells Quitting. The later App::Quit must not tell it a second
    // time.
    Input::Feed({Kind::Quit});
    app.Run();
    App::Quit();
    EXPECT_EQ(heard, "fPPpFQ");
}

/// Of what happens in a frame that takes long the player sees nothing, and can do nothing.
TEST_F(InputTest, ALongFrameCountsAsAShortOne) {
    std::vector<float> frames;
    double missed = 0;
    App::Inputs->Add([&] {
        frames.push_back(Clock::RealDelta());
        missed = Clock::RealWithSleep() - Clock::Real();
        // The sleep of 0.6 s falls into the time between the first and the second frame. The
        // second counts only 0.25 s of it, and the remaining 0.35 s show in the difference between
        // the two clocks.
        if (frames.size() == 1) std::this_thread::sleep_for(std::chrono::milliseconds(600));
        if (frames.size() == 2) App::Quit();
    });
    app.Run();
    ASSERT_EQ(frames.size(), 2u);
    EXPECT_FLOAT_EQ(frames[1], 0.25f);
    EXPECT_GE(missed, 0.35) << "the server's time has gone on";
}

TEST(DeviceTest, TellsWhenNothingOpensAnAddress) {
    const TestFolder folder;
    // Copied into a string, because the pointer from getenv may become invalid once setenv changes
    // the variable.
    const std::string path = getenv("PATH");
    // With this folder as the whole search path no program is found at first. The second round
    // puts one there.
    setenv("PATH", folder.path.c_str(), 1);
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    // With video running OpenUrl really tries to open the address; in the test further down,
    // without it, it just logs what it would open.
    SDL_InitSubSystem(SDL_INIT_VIDEO);
    App app;
    Log::SetEcho(false);
    for (const bool hasProgram : {false, true}) {
        if (hasProgram) {
            // The script writes its argument into the file "opened" in its own folder, which tells
            // the loop below that it ran.
            Files::WriteText(folder.path / "xdg-open", "#!/bin/sh\necho \"$1\" >\"${0%/*}/opened\"");
            std::filesystem::permissions(folder.path / "xdg-open", std::filesystem::perms::owner_all);
        }
        bool hasFailed = false;
        Device::OpenUrl("https://a.example/b", [&] { hasFailed = true; });
        // The program runs beside the game, so its outcome takes an unknown number of frames. The
        // loop gives up after 3000 * 10 ms, half a minute.
        for (int frame = 0; frame < 3000 && !hasFailed && !Files::Exists(folder.path / "opened"); ++frame) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            app.Step(0.001);
        }
        EXPECT_EQ(hasFailed, !hasProgram);
    }
    Log::SetEcho(true);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    unsetenv("SDL_VIDEODRIVER");
    setenv("PATH", path.c_str(), 1);
}

TEST_F(InputTest, TheDeviceIsKnownAndOpensOnlyAddresses) {
    const std::string id = Device::Id();
    EXPECT_EQ(id.size(), 32u);
    EXPECT_EQ(id, Device::Id());
    AppConfig other;
    other.id = "other";
    std::vector<std::string> logged;
    // The app made last is the one Device asks, so another app id gives another device id on the
    // same machine.
    App second(other);
    EXPECT_NE(id, Device::Id());
    Device::SetClipboard("copied");
    EXPECT_EQ(Device::Clipboard(), "copied");

    Log::Written->Add([&](const Log::Entry& entry) { logged.push_back(entry.text); });
    // The scheme may be written in capitals. A file path and something that looks like an option
    // are refused, so neither reaches a program that opens it.
    for (const char* url : {"HTTPS://a.example/b", "mailto:a@b.example", "file:///etc/passwd", "--help"})
        Device::OpenUrl(url);
    EXPECT_EQ(logged, (std::vector<std::string>{"Would open HTTPS://a.example/b", "Would open mailto:a@b.example",
                                                "No web or mail address: file:///etc/passwd",
                                                "No web or mail address: --help"}));
}
