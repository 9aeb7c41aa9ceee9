/*
 * Plays animations in steps of fixed length and compares what the views' Started and Completed
 * handlers heard with the expected lines. The views made by the fixture all write to one list,
 * which Take empties, so an expectation covers just the events since the last Take. Times are
 * multiples of 1/64 s, which a float holds exactly, so they can be compared with EXPECT_EQ.
 */
#include "skeleton/SkeletonView.h"

#include <gtest/gtest.h>

#include "scene/App.h"
#include "time/Clock.h"

using namespace engine;

namespace {

using Entry = SkeletonView::Entry;

struct SkeletonViewTest : testing::Test {
    App app;
    // In frames of 1/64 s, cook lasts 4 and wait 2; burn lasts 2 as well, because its end of
    // 0.03125 cuts its length short.
    SkeletonPtr skeleton = Skeleton::Read("pan",
                                          R"({"animations": {"cook": {"length": 0.0625}, "wait": {"length": 0.03125},
                                                             "burn": {"length": 0.0625, "end": 0.03125}}})",
                                          [](const std::string&) { return nullptr; });
    // Make reads the skeleton, so that has to be declared first. The list of heard events is
    // constructed only after this, so Make must not start an animation.
    Ref<SkeletonView> view = Make("pan");
    std::vector<std::string> heard;

    Ref<SkeletonView> Make(const char* name) {
        const auto made = SceneObject::Make(name)->Add<SkeletonView>();
        made->SetSkeleton(skeleton);
        const auto tell = [this, name = std::string(name)](const char* what) {
            return [this, name, what](Entry& entry) { heard.push_back(name + " " + what + " " + entry.name); };
        };
        made->Started.Add(tell("starts"));
        made->Completed.Add(tell("ends"));
        return made;
    }
    void Frames(int count) {
        for (int i = 0; i < count; ++i) app.Step(1.0 / 64);
    }
    using Lines = std::vector<std::string>;
    Lines Take() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(SkeletonViewTest, APlayCompletesOnceAndALoopAtEveryEnd) {
    Entry& cook = view->Set("cook", false);
    cook.Completed.Add([&](Entry& entry) { heard.push_back("own " + entry.name); });
    EXPECT_EQ(Take(), (Lines{"pan starts cook"}));
    Frames(3);
    EXPECT_EQ(Take(), Lines{});
    Frames(9);
    EXPECT_EQ(Take(), (Lines{"own cook", "pan ends cook"}));
    EXPECT_EQ(cook.time, cook.end);
    EXPECT_EQ(view->Current()->completions, 1);

    view->Set("burn", true);
    // One step of 3.5 rounds of 1/32 s: each end that is passed is told separately, and the half
    // round left over becomes the time.
    app.Step(3.5 / 32);
    EXPECT_EQ(Take(), (Lines{"pan starts burn", "pan ends burn", "pan ends burn", "pan ends burn"}));
    EXPECT_EQ(view->Current()->time, 0.5f / 32);
}

TEST_F(SkeletonViewTest, APoseAtTheEndCompletesInTheNextRound) {
    Entry& cook = view->Set("cook", false);
    cook.time = cook.end;
    // A time scale of 0 on the entry doesn't hold back its completion, while one on the view does,
    // as a later test shows.
    cook.timeScale = 0;
    EXPECT_EQ(Take().size(), 1u);
    Frames(2);
    EXPECT_EQ(Take(), (Lines{"pan ends cook"}));
}

TEST_F(SkeletonViewTest, TheQueueWaitsForTheEndAndItsDelay) {
    view->Set("cook", true);
    // The delay of 2 frames counts from the end of cook's round: cook ends in frame 4, wait starts
    // in frame 6 and ends in frame 8, where burn follows at once.
    view->Add("wait", false, 2.0f / 64);
    Entry& last = view->Add("burn", false);
    EXPECT_EQ(view->Next()->name, "wait");
    Frames(4);
    EXPECT_EQ(Take(), (Lines{"pan starts cook", "pan ends cook"}));
    Frames(2);
    EXPECT_EQ(Take(), (Lines{"pan starts wait"}));
    Frames(2);
    EXPECT_EQ(Take(), (Lines{"pan ends wait", "pan starts burn"}));
    EXPECT_EQ(view->Current(), &last);
    EXPECT_EQ(view->Next(), nullptr);
    Frames(9);
    Take();
    // With burn over, the next frame starts this one. The looping cook stays queued behind it
    // until Set drops the queue.
    view->Add("wait", true);
    view->Add("cook", true);
    Frames(1);
    EXPECT_EQ(Take(), (Lines{"pan starts wait"}));
    view->Set("burn", true);
    EXPECT_EQ(view->Next(), nullptr);
}

TEST_F(SkeletonViewTest, HiddenFrozenOrStoppedItStandsStillButTakesEverything) {
    const std::pair<std::function<void()>, std::function<void()>> ways[] = {
        {[&] { view->frozen = true; }, [&] { view->frozen = false; }},
        {[&] { view->timeScale = 0; }, [&] { view->timeScale = 1; }},
        {[&] { view->Owner().SetActive(false); }, [&] { view->Owner().SetActive(true); }},
    };
    for (const auto& [stop, go] : ways) {
        stop();
        Entry& cook = view->Set("cook", false);
        view->Add("wait", false);
        cook.time = cook.end;
        Frames(5);
        // The start is told by Set itself, even now, but the end that the entry stands at has to
        // wait for go.
        EXPECT_EQ(Take(), (Lines{"pan starts cook"}));
        go();
        Frames(1);
        EXPECT_EQ(Take(), (Lines{"pan ends cook", "pan starts wait"}));
    }
}

TEST_F(SkeletonViewTest, HandlersMayDoAnything) {
    const auto other = Make("other");
    const auto third = Make("third");
    for (const auto& each : {view, other, third}) each->Set("cook", false);
    Take();
    const Entry& cook = *view->Current();
    // The first one's end freezes the second in the middle of the round and makes the first play on.
    view->Current()->Completed.Add([&](Entry& entry) {
        other->frozen = true;
        // Replaces the entry from its own handler, which runs before those of the view, so "pan
        // ends cook" is never heard.
        view->Set("wait", false);
        EXPECT_EQ(entry.name, "cook");
    });
    third->Current()->Completed.Add([&](Entry&) { third->Owner().Destroy(); });
    Frames(4);
    EXPECT_EQ(Take(), (Lines{"pan starts wait"}));
    EXPECT_EQ(cook.completions, 1);  // still readable
    // Frozen in the fourth frame before its own turn came, so it has advanced by only three.
    EXPECT_EQ(other->Current()->time, 3.0f / 64);
    Frames(2);
    EXPECT_EQ(Take(), (Lines{"pan ends wait"}));
}

TEST_F(SkeletonViewTest, TimeScalesMultiply) {
    view->timeScale = 2;
    // Moves the end from 0.0625 to 0.5, as the entry would otherwise stop short of the time
    // checked below.
    view->Started.Add([](Entry& entry) { entry.timeScale = 0.5f, entry.end = 0.5f; });
    const Entry& entry = view->Set("cook", false);
    Clock::SetScale(2);
    // The scales 2 * 0.5 * 2 make 2, so 4 frames advance the entry by 8/64 = 0.125.
    Frames(4);
    EXPECT_EQ(entry.time, 0.125f);
}
