/*
 * Checks timers that call back once, repeatedly or in the next frame, and the priority queue.
 * Callbacks append words to one string, which shows both their number and their order. The
 * scheduler is driven by app frames and switches itself off when no timer is left.
 */
#include "framework/time/TimerScheduler.h"

#include <gtest/gtest.h>

#include "engine/time/Clock.h"
#include "support/TestApp.h"

namespace {

struct Timers : testing::Test {
    TestApp app;
    std::string called;

    void Frames(int count) {
        for (int i = 0; i < count; ++i) app.app.Step(1.0 / 64);
    }
    auto Note(const char* text) {
        return [this, text] { called += text; };
    }
    std::string Called() { return std::exchange(called, ""); }
};

}  // namespace

TEST_F(Timers, CallWhenTheyAreDue) {
    Timer::Start(0.5f, Note("late "));
    Timer::Start(0.25f, Note("early "));
    Timer::Start(0.25f, Note("early "));
    const Timer never = Timer::Start(0.25f, Note("never "));
    // Copies refer to the same timer: stopping this one also ends the original.
    Timer stopped = never;
    stopped.Stop();
    EXPECT_FALSE(never.IsActive());
    Frames(16);
    EXPECT_EQ(Called(), "early early ");
    Frames(16);
    EXPECT_EQ(Called(), "late ");
    EXPECT_FALSE(TimerScheduler::Instance()->IsEnabled()) << "nothing to look after";
}

TEST_F(Timers, MayRepeat) {
    Timer repeating = Timer::Start(0.5f, Note("tick "), true);
    Timer everyFrame = Timer::Start(0, Note("frame "), true);
    Frames(1);
    EXPECT_EQ(Called(), "frame ");
    everyFrame.Stop();
    // With the frame before, 97 frames make about 1.52 s, enough for three ticks of half a second.
    Frames(96);
    EXPECT_EQ(Called(), "tick tick tick ");
    EXPECT_TRUE(repeating.IsActive());
    repeating.Stop();
    Frames(64);
    EXPECT_EQ(Called(), "");
}

TEST_F(Timers, MayWaitForTheNextFrame) {
    Timer::Start(0, [this] {
        called += "now ";
        // Asked for during a frame, it waits for the following one, and it comes even with game
        // time stopped.
        Timer::StartNextFrame(Note("next "));
    });
    Frames(1);
    EXPECT_EQ(Called(), "now ");
    Clock::SetScale(0);
    Frames(1);
    EXPECT_EQ(Called(), "next ");
}

TEST(PriorityQueue, GivesTheSmallestFirst) {
    PriorityQueue<int, char> queue;
    for (const char value : std::string("ebdacbf")) queue.Push(value - 'a', value);
    EXPECT_TRUE(queue.Remove('d'));
    EXPECT_FALSE(queue.Remove('d'));
    // Both entries of priority 1 go at once, which is why no b is left in the order below.
    EXPECT_TRUE(queue.RemoveAtPriority(1));
    // The condition turns down the one entry with priority 0, so a stays and nothing counts as
    // removed.
    EXPECT_FALSE(queue.RemoveAtPriority(0, [](char value) { return value != 'a'; }));
    std::string order;
    while (queue.Count() > 0) order += queue.Pop().second;
    EXPECT_EQ(order, "acef");
    EXPECT_THROW(queue.Top(), Error);
}
