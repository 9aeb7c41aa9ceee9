/*
 * Checks countdowns that report values to a callback, and delayed and spaced calls, by stepping a
 * test app frame by frame. A countdown hangs on a runner component and carries a tag, through
 * which whole groups are paused, resumed or stopped. The fixture collects reported values and
 * counts normal ends, so a test can tell a finished countdown from a stopped one. Pauses belong to
 * the tag and not to the countdown, so they also hold for countdowns started later.
 */
#include "framework/time/Countdown.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/base/Round.h"
#include "engine/time/Tween.h"
#include "framework/time/CallInterval.h"
#include "support/TestApp.h"

using Korvane::CallInterval;
using Korvane::Countdown;
using enum COUNTDOWN_TAG;

namespace {

struct Runner : Component {};

/// Time passes in frames of 1/64 s, so that sums stay exact.
struct CountdownTest : testing::Test {
    // The app comes first because the runner's scene object is made in it, and the countdown in
    // turn needs the runner.
    TestApp app;
    Ref<Runner> runner = SceneObject::Make("level")->Add<Runner>();
    Countdown countdown{runner};
    std::vector<int> values;
    int finished = 0;

    void Frames(int count) {
        for (int i = 0; i < count; ++i) app.app.Step(1.0 / 64);
    }
    void Pass(double seconds) { Frames(static_cast<int>(seconds * 64)); }
    // By default this reports 60, 59 and so on down to 0, one value a second, the first of them
    // before Start returns.
    void StartClock(COUNTDOWN_TAG tag = GAMEPLAY, int from = 60) {
        countdown.Start(tag, from, 0, -1, 1, Note(), [this] { ++finished; });
    }
    std::function<void(int)> Note() {
        return [this](int value) { values.push_back(value); };
    }
    // Empties the list, so the next expectation sees just what came after this call.
    std::vector<int> Taken() { return std::exchange(values, {}); }
};

using List = std::vector<int>;

}  // namespace

TEST_F(CountdownTest, TellsEachSecondOnce) {
    StartClock();
    EXPECT_EQ(values, List{60});
    Pass(60);
    List expected;
    for (int value = 60; value >= 0; --value) expected.push_back(value);
    EXPECT_EQ(values, expected);
    EXPECT_EQ(finished, 1);
    EXPECT_FALSE(countdown.IsCountdowning());
    // Counting up works the same way: 0 at once, 2 after half a second, 4 after a whole one.
    countdown.Start(GAMEPLAY, 0, 4, 2, 0.5f, Note());
    Pass(2);
    EXPECT_EQ(List(values.end() - 3, values.end()), (List{0, 2, 4}));
}

TEST_F(CountdownTest, ALongFrameSkipsValues) {
    // 60 - 3.4 = 56.6 shows as 57, 57.5 goes up to 58, and 56.5 goes down to 56.
    const std::pair<double, int> cases[]{{3.4, 57}, {2.5, 58}, {3.5, 56}};  // halves go to the even neighbour
    for (const auto& [hitch, value] : cases) {
        StartClock();
        app.app.Step(hitch);
        EXPECT_EQ(countdown.Current(), value);
        // A running countdown refuses a new start, so the next case needs this.
        countdown.Stop();
    }
    StartClock(GAMEPLAY, 3);
    values.clear();
    // Ten seconds overshoot a count of three: 2 and 1 are skipped, and the end value is told once
    // instead of -7.
    app.app.Step(10);
    EXPECT_EQ(values, List{0});
}

TEST_F(CountdownTest, APauseKeepsTheValue) {
    StartClock();
    Pass(3);
    ASSERT_EQ(values.back(), 57);
    // These 26 frames into the second are lost by the pause. After resuming, the first frame tells
    // 57 again, and 56 follows a full 64 frames later.
    Frames(26);
    Countdown::PauseAll(GAMEPLAY);
    values.clear();
    Pass(10);
    EXPECT_EQ(values, List{});
    Countdown::ResumeAll(GAMEPLAY);
    Frames(1);
    EXPECT_EQ(Taken(), List{57});
    Frames(63);
    EXPECT_EQ(values, List{});
    Frames(1);
    EXPECT_EQ(values, List{56});
}

TEST_F(CountdownTest, CanBeStartedAgainFromItsOwnEnd) {
    // The end callback starts a new run on the same object, so 60 directly follows 0 in the list.
    // The ended run must not clear or disturb the new one, which goes on to 59.
    countdown.Start(GAMEPLAY, 1, 0, -1, 1, Note(), [this] {
        countdown.Stop();
        StartClock();
    });
    Pass(1);
    EXPECT_EQ(Taken(), (List{1, 0, 60}));
    Pass(1);
    EXPECT_EQ(Taken(), List{59});
    Countdown::PauseAll(GAMEPLAY);
    Pass(5);
    EXPECT_EQ(values, List{});
    Countdown::ResumeAll(GAMEPLAY);
    // Stopped after the resume but before a frame has passed, so the value must not be told again.
    countdown.Stop();
    Pass(5);
    EXPECT_EQ(values, List{});
    EXPECT_FALSE(countdown.IsCountdowning());
}

TEST_F(CountdownTest, MayBeStoppedInAnyReport) {
    // Stopping at 2 happens inside Start itself, as the first value is told there. Stopping at 0
    // happens in the last report and still keeps the end callback from being called.
    for (const int at : {2, 1, 0}) {
        countdown.Start(
            GAMEPLAY, 2, 0, -1, 1,
            [&](int value) {
                values.push_back(value);
                if (value == at) countdown.Stop();
            },
            [this] { ++finished; });
        Pass(3);
        EXPECT_EQ(Taken().back(), at);
        EXPECT_EQ(finished, 0);
        EXPECT_FALSE(countdown.IsCountdowning());
    }
}

TEST_F(CountdownTest, EndsWithItsOwnerAndItsRunner) {
    auto other = std::make_unique<Countdown>(runner);
    other->Start(
        GAMEPLAY, 1, 0, -1, 1,
        [&](int value) {
            // Destroys the countdown from within its own report, so nothing of it may be used
            // after the callback returns.
            if (value == 0) other.reset();
        },
        [this] { ++finished; });
    Pass(2);
    EXPECT_FALSE(other);
    StartClock();
    // Without its runner the countdown ends silently: no further values and no end callback.
    // Starting it again is refused with an error.
    runner->Owner().Destroy();
    Pass(2);
    EXPECT_EQ(values, List{60});
    EXPECT_FALSE(countdown.IsCountdowning());
    StartClock();
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"Params invalids - Null"});
    EXPECT_EQ(finished, 0);
}

TEST_F(CountdownTest, RefilledItCountsFromTheStartAgain) {
    StartClock();
    Pass(5.5);
    countdown.ResetCurrent();
    EXPECT_EQ(countdown.Current(), 60);
    values.clear();
    // The refill doesn't shift the rhythm of the reports, which come at 6 s and 7 s. 59.5 rounds
    // to the even 60 and 58.5 to 58, so 59 is missing.
    Pass(2);
    EXPECT_EQ(values, (List{60, 58}));  // half a second and one and a half after the refill
}

TEST_F(CountdownTest, StartsPausedUnderAPausedTag) {
    Countdown::PauseAll(GAMEPLAY);
    StartClock();
    Pass(5);
    EXPECT_EQ(values, List{});
    Countdown::ResumeAll(GAMEPLAY);
    // Even the first value was held back. The first frame after resuming tells 60, and 59 would
    // need 64 more frames.
    Pass(1);
    EXPECT_EQ(values, List{60});
}

TEST_F(CountdownTest, WhatATutorialLetsGoTakesTheTagOfItsLevel) {
    Countdown combo(runner);
    StartClock(FOOD_BUBBLE_TUTORIAL_PAUSE);
    combo.Start(COMBO_PAUSE, 100, 0, -1, 1, [](int) {});
    Countdown::AddPausingTag(FOOD_BUBBLE_TUTORIAL_PAUSE, true);
    // Pausing the same tag twice needs just one release: the tag changes at the first one below.
    Countdown::AddPausingTag(FOOD_BUBBLE_TUTORIAL_PAUSE, true);
    Countdown::AddPausingTag(COMBO_PAUSE, true);
    Countdown::PauseAll(GAMEPLAY);
    // The released countdown moves to GAMEPLAY, which is paused, so it stays still. The combo is
    // released with NONE, keeps its own tag and runs on.
    Countdown::AddPausingTag(FOOD_BUBBLE_TUTORIAL_PAUSE, false, GAMEPLAY);
    Countdown::AddPausingTag(COMBO_PAUSE, false, NONE);
    values.clear();
    Pass(5);
    EXPECT_EQ(values, List{});
    EXPECT_EQ(countdown.Tag(), GAMEPLAY);
    EXPECT_LT(combo.Current(), 100);
    EXPECT_EQ(combo.Tag(), COMBO_PAUSE);

    // The count value stands for all tags here. It also lifts the pause on GAMEPLAY, or the start
    // below would not tell its 7 at once.
    Countdown::StopAll(COUNTDOWN_TAG_COUNT);
    EXPECT_FALSE(countdown.IsCountdowning() || combo.IsCountdowning());
    EXPECT_EQ(finished, 0);
    StartClock(GAMEPLAY, 7);
    EXPECT_EQ(values, List{7});
}

TEST_F(CountdownTest, RefusesWhatMakesNoSense) {
    const struct {
        int start, end, step;
        float interval;
        // The text after the common prefix. In turn: no step, a distance of 5 that steps of 2
        // can't meet, a step leading away from the end, a start equal to the end, and a negative
        // interval.
        const char* told;
    } cases[]{{5, 0, 0, 1, "Step zero"},
              {5, 0, -2, 1, "Not % 5 0 -2"},
              {0, 5, -1, 1, "Overload smaller 0 5 -1"},
              {5, 5, 1, 1, "Overload bigger 5 5 1"},
              {5, 0, -1, -0.5f, "Interval -0.5"}};
    for (const auto& each : cases) {
        countdown.Start(GAMEPLAY, each.start, each.end, each.step, each.interval, Note());
        EXPECT_EQ(app.TakeErrors(), std::vector{std::string("Params invalids - ") + each.told});
        EXPECT_FALSE(countdown.IsCountdowning());
    }
    StartClock();
    // The second start leaves the running countdown alone: one error naming the runner's object,
    // and no second 60.
    StartClock();
    EXPECT_EQ(app.TakeErrors(),
              std::vector<std::string>{"You must stop previous coutdown to start the new one! level"});
    EXPECT_EQ(values, List{60});
    EXPECT_THROW(Countdown({}), Error);
}

TEST_F(CountdownTest, DelayedCallsWaitWhileTheirTagIsPaused) {
    // The tag is paused before the delay joins it. Its second begins to pass when the tag resumes,
    // while the untagged call comes on time.
    Tweens::PauseAll(TWEEN_TAG::GAMEPLAY);
    Delay(1, [this] { values.push_back(1); }).Tag(TWEEN_TAG::GAMEPLAY);
    Delay(1, [this] { values.push_back(2); });
    Pass(2);
    EXPECT_EQ(values, List{2});
    Tweens::ResumeAll(TWEEN_TAG::GAMEPLAY);
    Pass(2);
    EXPECT_EQ(values, (List{2, 1}));
}

TEST_F(CountdownTest, CallsAreSpreadOutAndNoneIsDropped) {
    std::vector<double> times;
    // Three calls at 0, 0.5 and 1 s go out at 0, 2 and 4 s: those that come too early wait in
    // line, two seconds apart.
    CallInterval arrivals(2, TWEEN_TAG::GAMEPLAY, [&] { times.push_back(Round(Clock::Real(), 1)); });
    arrivals.Call();
    Pass(0.5);
    arrivals.Call();
    Pass(0.5);
    arrivals.Call();
    Pass(4);
    EXPECT_EQ(times, (std::vector<double>{0, 2, 4}));
    arrivals.Call();
    Tweens::PauseAll(TWEEN_TAG::GAMEPLAY);
    Pass(5);
    EXPECT_EQ(times.size(), 3u);
    // After a reset the next call goes out immediately, although the tag is still paused.
    arrivals.Reset();
    arrivals.Call();
    EXPECT_EQ(times.size(), 4u);
    // An interval of zero is refused with an error, and the old one stays in force.
    arrivals.SetInterval(0);
    EXPECT_EQ(app.TakeErrors().size(), 1u);
    EXPECT_EQ(arrivals.Interval(), 2);
    EXPECT_THROW(CallInterval(1, TWEEN_TAG::GAMEPLAY, {}), Error);
}
