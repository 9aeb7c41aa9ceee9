/*
 * Checks the hub that turns pause, focus and long sleep into one signal and runs routines for
 * objects that have no component of their own. Time moves when a test steps the app, so calls can
 * be compared with exact moments. The hub must be alive in a scene for routines to start.
 */
#include "framework/core/MonoManager.h"

#include <gtest/gtest.h>

#include "engine/time/Clock.h"
#include "framework/core/MonoExtensions.h"
#include "support/TestApp.h"

using Korvane::MonoManager;

namespace {

struct MonoManagerTest : testing::Test {
    TestApp app;
    Ref<SceneObject> object = SceneObject::Make("hub");
    Ref<MonoManager> hub = object->Add<MonoManager>();
};

// Counts before it waits, so starting it and stepping once makes two. It does not end by itself,
// and the number pointed to must outlive it.
Routine Count(int* steps) {
    while (true) {
        ++*steps;
        co_await NextFrame();
    }
}

}  // namespace

TEST_F(MonoManagerTest, TellsOnceThatThePlayerLeftAndCameBack) {
    std::string heard;
    MonoManager::DoOnPause->Add([&](bool pause) { heard += pause ? "left " : "back "; });
    App::Paused->Raise(false);  // some systems say so at the start
    // Losing focus and being paused are two signs of one departure, so "left" comes once, and
    // likewise "back".
    App::Focused->Raise(false);
    App::Paused->Raise(true);
    App::Paused->Raise(false);
    App::Focused->Raise(true);
    EXPECT_EQ(heard, "left back ");

    heard.clear();
    Clock::SetSlept(3);  // a hitch
    app.Step();
    EXPECT_EQ(heard, "");
    Clock::SetSlept(3600);
    app.Step();
    app.Step();
    EXPECT_EQ(heard, "left back ") << "the machine slept";
}

TEST_F(MonoManagerTest, RunsRoutinesOfPlainObjects) {
    int steps = 0;
    RoutineHandle handle = MonoManager::RunCoroutine(Count(&steps));
    app.Step();
    EXPECT_EQ(steps, 2);
    hub->Stop(handle);
    app.Step();
    EXPECT_EQ(steps, 2);
    object->Destroy();
    // With its object destroyed the hub can run nothing, and the call throws.
    EXPECT_THROW(MonoManager::RunCoroutine(Count(&steps)), Error);
}

TEST_F(MonoManagerTest, LaterCallsComeInRealTime) {
    std::vector<double> once, repeated;
    const auto note = [](std::vector<double>& times) { return [&times] { times.push_back(Clock::Real()); }; };
    // Game time stands still, so calls that arrive nevertheless follow real time.
    Clock::SetScale(0);
    MonoExtensions::InvokeSafe(*hub, note(once), 0.5);
    RoutineHandle repeating = MonoExtensions::InvokeRepeatingSafe(*hub, note(repeated), 0.25, 0.5);
    // Eighty steps of 1/64 second make 1.25 seconds. These fractions are exact in binary, so the
    // times can be compared without a tolerance.
    for (int i = 0; i < 80; ++i) app.app.Step(1.0 / 64);
    EXPECT_EQ(once, std::vector{0.5});
    EXPECT_EQ(repeated, (std::vector{0.25, 0.75, 1.25}));
    hub->Stop(repeating);
    // Another second would have brought calls at 1.75 and 2.25.
    app.Run(1);
    EXPECT_EQ(repeated.size(), 3u);
}

TEST(SetDontDestroyThenDestroyThis, KeepsItsObjectAndGoes) {
    TestApp app;
    const auto kept = SceneObject::Make("kept");
    kept->Add<Korvane::SetDontDestroyThenDestroyThis>();
    // The component is gone at once, yet its effect on the object lasts through the change of
    // scene.
    EXPECT_FALSE(kept->Get<Korvane::SetDontDestroyThenDestroyThis>());
    app.app.LoadScene("DownloadData");
    app.Step();
    EXPECT_TRUE(kept);
}
