/*
 * Feeds taps, drags, keys and new screen sizes to a test app and checks which callbacks answer,
 * and in which order. Most callbacks append a word to one shared string, which Told() hands over
 * and empties, so an expectation covers just what happened since the one before. Time matters as
 * much as input: a run of taps is decided only after a pause, and several answers need another
 * step of the app.
 */
#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/InputMan.h"
#include "framework/ui/PointerHandlers.h"
#include "framework/ui/ScreenSizeManager.h"
#include "support/TestApp.h"

using namespace Korvane;

namespace {

struct Pointer : testing::Test {
    TestApp app;
    // Members are initialised in the order in which they are declared, so the area is made while
    // the app above already exists.
    Ref<SceneObject> area = MakeArea();
    std::string told;

    static Ref<SceneObject> MakeArea() {
        const auto canvas = SceneObject::Make("canvas");
        canvas->Add<Canvas>();
        return SceneObject::Make("area", canvas);
    }
    auto Note(const char* text) {
        // The callback keeps the fixture and the bare pointer to the text, so the text has to
        // outlive it, as a literal does.
        return [this, text] { told += text; };
    }
    std::string Told() { return std::exchange(told, ""); }
};

}  // namespace

TEST_F(Pointer, RunsOfTapsAreToldApart) {
    const auto taps = area->Add<PointerDownHandler>();
    // An action for 0 answers every press at once. The ones for 1 and 2 wait until the run of taps
    // is over, because only then is its length known.
    taps->AddAction(0, Note("press "));
    taps->AddAction(1, Note("one "));
    taps->AddAction(2, Note("two "));
    taps->AddAction(2, Note("also "));
    // No run has a length of -1, and an empty action is accepted but does nothing, so neither of
    // them shows up in the expected words.
    taps->AddAction(-1, Note("never "));
    taps->AddAction(1, {});

    app.Tap(area);
    EXPECT_EQ(Told(), "press ");
    app.Run(0.3);
    EXPECT_EQ(Told(), "one ");
    app.Tap(area);
    app.Tap(area);
    app.Run(0.3);
    // Two quick taps are two presses but a single run of 2. Both actions for 2 answer, in the
    // order in which they were added, and the one for 1 stays silent.
    EXPECT_EQ(Told(), "press press two also ");
    for (int i = 0; i < 3; ++i) app.Tap(area);
    app.Run(0.3);
    // There is no action for 3, and a longer run doesn't fall back to the shorter ones.
    EXPECT_EQ(Told(), "press press press ");
    app.Tap(area);
    // Switching the area off drops the run that is still being counted, so "one " doesn't follow
    // after the pause.
    area->SetActive(false);
    area->SetActive(true);
    app.Run(0.3);
    EXPECT_EQ(Told(), "press ") << "what is there now wasn't tapped";
}

TEST_F(Pointer, SwipesHaveADirection) {
    // The longer of the two parts of the way decides, not its length: {-20, 0} is a swipe with 20,
    // while {15, 15} is none although it measures about 21. When both parts are equal, as in {20,
    // 20}, the horizontal one wins. Positive y is up.
    const struct {
        Vec2 way;
        Direction direction;
    } cases[]{{{30, 10}, Direction::Right}, {{10, 30}, Direction::Up},   {{15, 15}, Direction::None},
              {{20, 20}, Direction::Right}, {{-20, 0}, Direction::Left}, {{0, -25}, Direction::Down}};
    const auto hover = area->Add<PointerHoverHandler>();
    const auto swipe = SceneObject::Make("screen")->Add<Swipe>();
    std::vector<Direction> hovered, swiped;
    hover->DoOnPointerDown.Add(Note("down "));
    hover->DoOnPointerUp.Add(Note("up "));
    hover->OnSwipe = [&](Direction direction) { hovered.push_back(direction); };
    swipe->OnSwipe = [&](Direction direction) { swiped.push_back(direction); };
    for (const auto& each : cases) {
        app.Drag({0, 0}, each.way, 0.1);
        EXPECT_EQ(Told(), "down up ");
        EXPECT_EQ(hovered.back(), each.direction);
        // The hover handler reports None as well, but Swipe says nothing for a short way. That is
        // why six drags give six entries in one list and five in the other.
        if (each.direction != Direction::None) {
            ASSERT_FALSE(swiped.empty());
            EXPECT_EQ(swiped.back(), each.direction);
        }
    }
    EXPECT_EQ(hovered.size(), 6u);
    EXPECT_EQ(swiped.size(), 5u) << "a short way is no swipe";

    app.Press({0, 0});
    // Activating Swipe in the middle of a press makes it forget where the press began, so the 100
    // units that follow don't count.
    swipe->SetIsActive(true);
    app.Move({100, 0});
    app.Release();
    EXPECT_EQ(swiped.size(), 5u);
}

TEST_F(Pointer, KeysAreTold) {
    SceneObject::Make("input")->Add<InputMan>();
    const auto keys = area->Add<InputController>();
    InputMan::DoOnKeyDown_Escape->Add(Note("escape "));
    InputMan::DoOnAnyKeyDown->Add(Note("any "));
    keys->RegisterOnKeyUpAction(Key::Escape, Note("close "));
    const auto id = keys->RegisterOnKeyUpAction(Key::Return, Note("send "));
    app.Key(Key::Escape);
    app.Key(Key::Return);
    app.Step();
    // For each key the events for going down come first, the one for Escape before the one for any
    // key, and the action for letting go comes last.
    EXPECT_EQ(Told(), "escape any close any send ");
    keys->UnregisterOnKeyUpAction(Key::Return, id);
    // With the UI switched off the action for letting go of Escape is silent, while the events of
    // InputMan go on. Return has no action left by now.
    Input::SetUi(false);
    app.Key(Key::Escape);
    app.Key(Key::Return);
    EXPECT_EQ(Told(), "escape any any ");
    try {
        keys->RegisterOnKeyUpAction(Key::Return, {});
        ADD_FAILURE() << "There is nothing to do";
    } catch (const Error& error) {
        EXPECT_NE(std::string(error.what()).find("for key: Return"), std::string::npos) << error.what();
    }
}

TEST_F(Pointer, TheShapeOfTheScreenIsToldOnce) {
    const auto once = SceneObject::Make("once")->Add<ScreenSizeManager>();
    std::vector<double> ratios;
    ScreenSizeManager::OnChanged->Add([&](double ratio) { ratios.push_back(ratio); });
    app.Step();
    // The component is gone after it has told the ratio, so the new size below adds no second
    // entry. Ratio() still follows the screen: 1440 / 1080 is 1.33 when rounded to two places.
    EXPECT_FALSE(once);
    Screen::SetSize(1440, 1080);
    app.Step();
    EXPECT_EQ(ratios, std::vector{1.78});
    EXPECT_EQ(ScreenSizeManager::Ratio(), 1.33);
}
