/*
 * Checks coroutines that belong to a component: when their steps run, how they wait, fail and end.
 * Walker's routines write into `log` as they go, and the tests count frames of 1/64 second, which
 * is exact in binary, so that waits end in a predictable frame. Run executes the first step at
 * once, and later steps need App::Step. Local's destructor reveals when a routine's own variables
 * are released.
 */
#include "scene/Routine.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "base/Log.h"
#include "scene/App.h"
#include "scene/SceneObject.h"
#include "time/Clock.h"

using namespace engine;

namespace {

struct Walker : Component {
    std::vector<std::string> log;

    struct Local {
        // Refers to the walker's list, so the walker must outlive any routine that holds a Local.
        std::vector<std::string>& log;
        ~Local() { log.push_back("local gone"); }
    };

    // `name` is taken by value because the coroutine goes on after the call has returned, when a
    // reference to a temporary would dangle.
    Routine Count(std::string name, int steps) {
        for (int i = 1; i <= steps; ++i) {
            log.push_back(name + std::to_string(i));
            co_await NextFrame();
        }
    }
    Routine Nested() {
        co_await Count("inner", 2);
        log.push_back("after");
    }
    Routine Failing() {
        co_await NextFrame();
        throw Error("inner failure");
    }
    Routine Catching() {
        try {
            co_await Failing();
        } catch (const Error& error) {
            log.push_back(error.what());
        }
    }
    Routine Timed(Wait wait) {
        co_await wait;
        log.push_back("first " + std::to_string(Clock::Frame()));
        co_await wait;
        log.push_back("second " + std::to_string(Clock::Frame()));
    }
    // Gets a pointer to the caller's handle, since a routine cannot know its own before Run has
    // filled it in.
    Routine StopsItself(RoutineHandle* own) {
        const Local local{log};
        co_await NextFrame();
        // Copied before stopping, so that the question afterwards does not depend on what Stop
        // does with *own.
        const RoutineHandle handle = *own;
        Stop(*own);
        log.push_back(handle.IsRunning() ? "still runs" : "finishes its step");
        co_await NextFrame();
        log.push_back("never");
    }
    Routine Endless() {
        const Local local{log};
        for (;;) co_await NextFrame();
    }
};

struct RoutineTest : testing::Test {
    App app;
    // Declared after `app`, because the object needs a running app to be made in.
    Ref<Walker> walker = SceneObject::Make("walker")->Add<Walker>();
    using Log = std::vector<std::string>;

    void Frames(int count, double seconds = 1.0 / 64) {
        for (int i = 0; i < count; ++i) app.Step(seconds);
    }
};

}  // namespace

TEST_F(RoutineTest, TheFirstStepRunsInsideTheCallAndTheNextOnesInLaterFrames) {
    const RoutineHandle handle = walker->Run(walker->Count("a", 2));
    EXPECT_EQ(walker->log, (Log{"a1"}));
    Frames(1);
    EXPECT_EQ(walker->log, (Log{"a1", "a2"}));
    EXPECT_TRUE(handle.IsRunning());
    // The second step ended at a wait, so it takes one more frame for the loop to find itself
    // done.
    Frames(1);
    EXPECT_FALSE(handle.IsRunning());
}

TEST_F(RoutineTest, AwaitsAnotherRoutineAndSeesItsErrors) {
    walker->Run(walker->Nested());
    // "inner1" comes in the call, "inner2" in the first frame; in the second the inner routine
    // ends and the outer goes on at once, without losing a frame.
    Frames(2);
    EXPECT_EQ(walker->log, (Log{"inner1", "inner2", "after"}));
    walker->log.clear();
    walker->Run(walker->Catching());
    Frames(1);
    EXPECT_EQ(walker->log, (Log{"inner failure"}));
}

TEST_F(RoutineTest, AnErrorEndsOnlyThatRoutine) {
    std::string logged;
    // Written out in full, as the fixture's alias Log hides the engine's.
    engine::Log::Written->Add([&](const engine::Log::Entry& entry) { logged = entry.text; });
    const RoutineHandle failing = walker->Run(walker->Failing());
    const RoutineHandle other = walker->Run(walker->Count("a", 5));
    Frames(1);
    EXPECT_FALSE(failing.IsRunning());
    EXPECT_TRUE(other.IsRunning());
    EXPECT_EQ(logged, "inner failure");
}

TEST_F(RoutineTest, WaitsAreValuesThatCountAnewEachTime) {
    // Awaits the same Wait twice and returns, for both times, how many frames after the call it
    // was over.
    const auto at = [&](Wait wait) {
        walker->log.clear();
        const auto begin = Clock::Frame();
        walker->Run(walker->Timed(wait));
        Frames(10);
        std::string frames;
        for (const auto& line : walker->log)
            frames += " " + std::to_string(std::stoll(line.substr(line.find(' '))) - begin);
        return frames;
    };
    Frames(1);
    // Three frames of 1/64 fill 3/64 seconds, and the second wait starts from where the first
    // ended, hence 3 and 6.
    EXPECT_EQ(at(Seconds(3.0 / 64)), " 3 6");
    // Even a wait of zero costs a frame, whereas a condition that already holds costs none.
    EXPECT_EQ(at(Seconds(0)), " 1 2");
    EXPECT_EQ(at(EndOfFrame()), " 1 2");
    EXPECT_EQ(at(Until([] { return true; })), " 0 0");
    // With game time at a standstill Seconds does not end, and its routine keeps quiet during the
    // next call too. Real time runs on.
    Clock::SetScale(0);
    EXPECT_EQ(at(Seconds(0.01)), "");
    EXPECT_EQ(at(RealSeconds(2.0 / 64)), " 2 4");
}

TEST_F(RoutineTest, StoppedInItsOwnStepItFinishesTheStep) {
    RoutineHandle handle;
    walker->Run(handle, walker->StopsItself(&handle));
    Frames(3);
    // Stop marks the routine as ended at once, but the step runs on to its next co_await. There
    // its variables are released, and "never" is not reached.
    EXPECT_EQ(walker->log, (Log{"finishes its step", "local gone"}));
}

TEST_F(RoutineTest, EndsWhenItsObjectIsHidden) {
    const RoutineHandle handle = walker->Run(walker->Endless());
    // Disabling the component leaves its routines alone; hiding the object ends them and releases
    // their variables immediately. Showing it again does not bring them back.
    walker->SetEnabled(false);
    EXPECT_TRUE(handle.IsRunning());
    walker->Owner().SetActive(false);
    EXPECT_FALSE(handle.IsRunning());
    EXPECT_EQ(walker->log, (Log{"local gone"}));
    walker->Owner().SetActive(true);
    Frames(2);
    EXPECT_FALSE(handle.IsRunning());
}
