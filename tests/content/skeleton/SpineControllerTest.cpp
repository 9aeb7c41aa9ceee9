/*
 * Checks the controller that plays animations on one skeleton view: starting and queueing them,
 * running actions at their end, taking speeds and end times from tables, and pausing together with
 * others of the same tag. Time passes only in app.Run, so a value read straight after a call shows
 * that call's immediate effect. The expected numbers follow from the lengths of the animations,
 * 1.5 seconds for "cook" and 1 second for "burn".
 */
#include "content/skeleton/SpineController.h"

#include <gtest/gtest.h>

#include "support/TestApp.h"

using Korvane::SpineController;

namespace {

// Each member is built from the ones above it: Make needs the skeleton, and the controller needs
// the view.
struct SpineControllerTest : testing::Test {
    TestApp app;
    SkeletonPtr pan = Skeleton::Read(
        "pan", R"({"animations": {"cook": {"length": 1.5}, "burn": {"length": 1}, "idle": {"length": 2}}})",
        [](const std::string&) { return nullptr; });
    Ref<SkeletonView> view = Make();
    SpineController spine{view, SPINE_TAG::GAMEPLAY};

    // Every view is a new object, but all of them show the same skeleton.
    Ref<SkeletonView> Make() {
        const auto made = SceneObject::Make("pan")->Add<SkeletonView>();
        made->SetSkeleton(pan);
        return made;
    }
};

}  // namespace

// Play returns true only when another animation takes over, so beginning "cook" anew also gives
// false. Half a second of 1.5 is 0.33, hence the 0.3.
TEST_F(SpineControllerTest, TheCurrentAnimationGoesOnUnlessItIsToBeginAnew) {
    EXPECT_EQ(spine.Current(), "");
    EXPECT_TRUE(spine.Play("cook"));
    app.Run(0.5);
    const float percent = spine.CurrentAnimationPercent();
    EXPECT_GT(percent, 0.3f);
    EXPECT_FALSE(spine.Play("cook"));
    EXPECT_EQ(spine.CurrentAnimationPercent(), percent);
    EXPECT_FALSE(spine.Play("cook", true));
    EXPECT_EQ(spine.CurrentAnimationPercent(), 0);
    EXPECT_TRUE(spine.PlayLoop("burn"));
}

// The first "burn" ends once in 2.5 seconds and runs both of its actions, so plays is 2. The loop
// ends at 1 and 2 seconds, so loops is 2. The general action hears all three ends, while those of
// the first play are gone with it.
TEST_F(SpineControllerTest, ActionsRunAtTheEndOfTheirPlay) {
    int plays = 0, loops = 0, all = 0;
    spine.AddCompleteAction([&](auto&) { ++all; });
    spine.PlayWithCompleteAction("burn", [&](auto&) { ++plays; });
    spine.AddCompleteActionCurrentTrack([&](auto&) { ++plays; });
    app.Run(2.5);
    EXPECT_TRUE(spine.IsComplete());
    spine.PlayLoopWithCompleteAction(
        "burn", [&](auto&) { ++loops; }, true);
    EXPECT_FALSE(spine.IsComplete());
    app.Run(2.5);
    EXPECT_EQ(plays, 2);
    EXPECT_EQ(loops, 2);
    EXPECT_EQ(all, 3);
}

// Adding "burn" again doesn't queue it twice but takes its loop away. After 4 seconds, 1.5 for
// "cook" and 2.5 for "burn", a loop would have been completed twice; here it is once.
TEST_F(SpineControllerTest, WhatWaitsAlreadyOnlyChangesItsLoop) {
    spine.Play("cook");
    spine.AddLoop("burn");
    spine.Add("burn");
    EXPECT_EQ(spine.Next(), "burn");
    app.Run(4);
    EXPECT_EQ(spine.Current(), "burn");
    EXPECT_EQ(view->Current()->completions, 1);
    EXPECT_EQ(spine.Next(), "");
}

TEST_F(SpineControllerTest, SkeletonsOfOneTagPauseTogether) {
    // PauseAll reaches controllers that the caller doesn't hold, so it has to cope with one that
    // was removed, one whose view is destroyed and one that is itself gone.
    SpineController other(Make(), SPINE_TAG::NONE), removed(Make(), SPINE_TAG::GAMEPLAY);
    removed.Remove();
    const auto gone = Make();
    SpineController orphan(gone, SPINE_TAG::GAMEPLAY);
    gone->Owner().Destroy();
    { SpineController shortLived(Make(), SPINE_TAG::GAMEPLAY); }

    SpineController::PauseAll(SPINE_TAG::GAMEPLAY);
    EXPECT_TRUE(spine.IsPausing());
    EXPECT_FALSE(other.IsPausing());
    EXPECT_FALSE(removed.IsPausing());
    SpineController::ResumeAll(SPINE_TAG::GAMEPLAY);
    EXPECT_FALSE(spine.IsPausing());
}

TEST_F(SpineControllerTest, ATableSaysHowFastEachAnimationPlays) {
    const auto table = spine.GetDefaultTimescaleDurations();
    ASSERT_EQ(table->size(), 3u);
    spine.SetTimescaleOnStartData(table);
    spine.Play("cook");
    auto& cook = table->at("cook");
    // The table is shared, so the controller sees the change, but the running animation keeps its
    // speed until it is updated or played again. At speed 2 "cook" lasts 1.5 / 2 = 0.75 seconds.
    cook.SetTimescale(2);
    EXPECT_EQ(spine.CurrentTimescale(), 1);
    spine.UpdateTimescaleInstant();
    EXPECT_EQ(spine.CurrentTimescale(), 2);
    EXPECT_EQ(spine.Duration("cook"), 0.75f);
    // A negative speed counts as 0. The animation then never ends, so its duration is the largest
    // float and not a division by zero.
    cook.SetTimescale(-2);
    spine.Play("cook", true);
    EXPECT_EQ(spine.CurrentTimescale(), 0);
    EXPECT_EQ(spine.Duration("cook"), std::numeric_limits<float>::max());

    // An animation without an entry plays at speed 1. The reference taken above is invalid from
    // here on.
    table->erase("cook");
    spine.Play("cook", true);
    EXPECT_EQ(spine.CurrentTimescale(), 1);
    EXPECT_EQ(spine.Duration("cook"), 1.5f);
}

TEST_F(SpineControllerTest, ATableSaysWhereEachAnimationEnds) {
    const auto ends = std::make_shared<SpineController::EndTimes>();
    ends->emplace("cook", 0.8f);
    spine.SetAnimationEndData(ends);
    // Animations missing from the table are filled in with their full length.
    EXPECT_EQ(ends->at("burn"), 1);
    spine.Play("cook");
    // "cook" now ends at 0.8 seconds: it still runs at 0.7 and is complete at 0.9.
    app.Run(0.7);
    EXPECT_FALSE(spine.IsComplete());
    app.Run(0.2);
    EXPECT_TRUE(spine.IsComplete());
    spine.SetAnimationEndData(nullptr);
    spine.Play("cook", true);
    EXPECT_EQ(view->Current()->end, 1.5f);
}

TEST_F(SpineControllerTest, ThePoseCanBeSetAndHeld) {
    // -1 tells that nothing is playing. Setting or holding a pose is allowed then and does nothing
    // that the later play would show.
    EXPECT_EQ(spine.CurrentAnimationPercent(), -1);
    EXPECT_EQ(spine.CurrentTimescale(), -1);
    spine.SetPoseAtPercent(0.5f);
    spine.SetToFirstFrameAndTrackTimeScaleZero(true);
    spine.Play("cook");
    // The share is kept within 0 to 1, so 1.7 gives the last pose.
    spine.SetPoseAtPercent(1.7f);
    EXPECT_EQ(spine.CurrentAnimationPercent(), 1);
    spine.SetToFirstFrameAndTrackTimeScaleZero(true);
    app.Run(0.5);
    EXPECT_EQ(spine.CurrentAnimationPercent(), 0);
    spine.SetToFirstFrameAndTrackTimeScaleZero(false);
    app.Run(0.5);
    EXPECT_GT(spine.CurrentAnimationPercent(), 0);
}

// The play is accepted while hidden, but its time stands still, so nothing of it is missed.
TEST_F(SpineControllerTest, AHiddenSkeletonBeginsOnceItIsShown) {
    view->Owner().SetActive(false);
    EXPECT_TRUE(spine.Play("cook"));
    app.Run(0.5);
    EXPECT_EQ(spine.CurrentAnimationPercent(), 0);
    view->Owner().SetActive(true);
    app.Run(0.5);
    EXPECT_GT(spine.CurrentAnimationPercent(), 0);
}

// A missing view is an error at once, while a view without a skeleton only logs: four calls, four
// errors.
TEST_F(SpineControllerTest, WithoutASkeletonItSaysSo) {
    EXPECT_THROW(SpineController(nullptr, SPINE_TAG::NONE), std::exception);
    SpineController empty(SceneObject::Make("empty")->Add<SkeletonView>(), SPINE_TAG::NONE);
    EXPECT_FALSE(empty.Play("cook"));
    empty.ClearTrack();
    empty.ChangeSkin("red");
    EXPECT_FALSE(empty.GetDefaultTimescaleDurations());
    EXPECT_EQ(app.TakeErrors().size(), 4u);
}
