/*
 * Drives tweens frame by frame through App::Step and checks what they leave on a scene object and
 * how often their callbacks run. The fixture's object carries the value under test, and done
 * counts the calls of the callback that Count makes. A tween shows its start value in its first
 * frame, so one lasting n frames reaches its end in frame n + 1, and the tests step at least one
 * frame more than the duration to see it.
 */
#include "time/Tween.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"
#include "scene/SceneObject.h"
#include "time/Clock.h"
#include "ui/Canvas.h"
#include "ui/Image.h"

using namespace engine;

namespace {

struct TweenTest : testing::Test {
    App app;
    Ref<SceneObject> object = SceneObject::Make("object");
    int done = 0;

    void Frames(int count) {
        // 1/64 has an exact binary form, so the times add up without rounding and values can be
        // compared for equality.
        for (int i = 0; i < count; ++i) app.Step(1.0 / 64);
    }
    /// The x scale after each of the next frames.
    std::vector<float> Watch(int frames) {
        std::vector<float> seen;
        for (int i = 0; i < frames; ++i) {
            Frames(1);
            seen.push_back(object->Scale().x);
        }
        return seen;
    }
    auto Count() {
        return [this] { ++done; };
    }
};

struct Waiter : Component {
    std::vector<std::int64_t> frames;
    Routine Follow(Ref<SceneObject> object) {
        // The routine stays suspended until the tween has ended, so the frame noted next is that
        // of its resumption.
        co_await ScaleTo(object, 2, 2.0 / 64);
        frames.push_back(Clock::Frame());
    }
};

}  // namespace

TEST(EaseTest, EndsAreExactAndNamesAreThoseOfTheEnumerators) {
    for (const auto& [ease, name] : EnumNames<Ease>()) {
        EXPECT_EQ(Eased(ease, 0), 0) << name;
        EXPECT_EQ(Eased(ease, 1), ease == Ease::PingPong ? 0 : 1) << name;
    }
    EXPECT_EQ(EaseNamed("in-out-back"), Ease::InOutBack);
    EXPECT_EQ(Eased(Ease::InOutQuad, 0.25f), 0.125f);
    EXPECT_GT(Eased(Ease::OutBack, 0.7f), 1);
    EXPECT_GT(Eased(Ease::Spring, 0.4f), 1);
    EXPECT_THROW(EaseNamed("quick"), Error);
}

TEST_F(TweenTest, BeginsInItsFrameAndEndsWithTheExactValue) {
    const Tween tween = ScaleTo(object, 3, 4.0 / 64).OnDone(Count());
    EXPECT_EQ(Watch(4), (std::vector<float>{1, 1.5, 2, 2.5}));
    EXPECT_TRUE(tween.IsRunning());
    EXPECT_EQ(done, 0);
    EXPECT_EQ(Watch(2), (std::vector<float>{3, 3}));
    EXPECT_TRUE(tween.IsDone());
    EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, RoundsAndWaits) {
    // Unrefined, a tween of two frames from 1 to 3 shows 1, 2, 3. Waiting puts two more frames of
    // 1 in front. A loop shows the new start where the first round would end, so 3 appears only
    // after the last round. In-quad gives 1 + 2 * 0.25 = 1.5 halfway.
    const struct {
        const char* what;
        std::function<void(Tween&)> refine;
        std::vector<float> seen;
        int done;
    } cases[] = {
        {"wait", [](Tween& t) { t.Wait(2.0 / 64); }, {1, 1, 1, 2, 3, 3}, 1},
        {"loop", [](Tween& t) { t.Loop(2); }, {1, 2, 1, 2, 3, 3}, 1},
        {"there and back", [](Tween& t) { t.PingPong(1); }, {1, 2, 3, 2, 1, 1}, 1},
        {"for ever", [](Tween& t) { t.PingPong(Forever); }, {1, 2, 3, 2, 1, 2}, 0},
        {"ease", [](Tween& t) { t.Ease(Ease::InQuad); }, {1, 1.5, 3, 3, 3, 3}, 1},
    };
    for (const auto& each : cases) {
        object->SetScale(1);
        done = 0;
        Tween tween = ScaleTo(object, 3, 2.0 / 64).OnDone(Count());
        each.refine(tween);
        EXPECT_EQ(Watch(6), each.seen) << each.what;
        EXPECT_EQ(done, each.done) << each.what;
        // The endless tween would otherwise go on writing the scale during the next case.
        tween.Cancel();
    }
}

TEST_F(TweenTest, AZeroDurationEndsInTheFrameButNeverInsideTheCall) {
    Delay(0, Count());
    // The inner delay is made while the frame's tweens are running, so it waits for the next
    // frame, and done reaches 2 only then.
    ScaleTo(object, 2, 0).OnDone([this] { Delay(0, Count()); });
    EXPECT_EQ(done, 0);
    Frames(1);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(object->Scale().x, 2);
    Frames(1);
    EXPECT_EQ(done, 2);
}

TEST_F(TweenTest, StandsStillWithTheTimeScaleUnlessOnRealTime) {
    Clock::SetScale(0);
    Delay(2.0 / 64, Count());
    Delay(2.0 / 64, Count()).Real();
    Frames(5);
    EXPECT_EQ(done, 1);
}

TEST_F(TweenTest, TagsPauseResumeAndCancelTogether) {
    enum { Level = 0, Menu = 1 };
    Tween early = Delay(1.0 / 64, Count()).Tag(Level);
    Tweens::PauseAll(Level);
    // This one gets its tag after PauseAll and is held all the same, so only the Menu delay
    // counts.
    Tween late = Delay(1.0 / 64, Count()).Tag(Level);
    Delay(1.0 / 64, Count()).Tag(Menu);
    Frames(5);
    EXPECT_EQ(done, 1);
    late.Tag(Menu);  // another tag, which is not paused
    Frames(5);
    EXPECT_EQ(done, 2);
    Tweens::ResumeAll(Level);
    Frames(5);
    EXPECT_EQ(done, 3);

    Tween single = Delay(1.0 / 64, Count()).Tag(Level);
    single.Pause();
    Frames(5);
    EXPECT_EQ(done, 3);
    Tweens::ResumeAll(Level);
    Frames(5);
    EXPECT_EQ(done, 4);

    Delay(1.0 / 64, Count()).Tag(Level);
    // No tween has the Menu tag at this moment, and the Menu delay made afterwards still runs. The
    // Level one is cancelled, so done rises by one.
    Tweens::PauseAll(Menu);
    Tweens::CancelAll(Level);
    Delay(1.0 / 64, Count()).Tag(Menu);
    Frames(5);
    EXPECT_EQ(done, 5);

    Delay(1.0 / 64, Count()).Tag(Level);
    Tweens::AddPausingTag(Level, true);
    Delay(1.0 / 64, Count()).Tag(Level);
    // Taking the pausing tag away does not free what it held: of the two delays just one ends.
    Tweens::AddPausingTag(Level, false);
    Frames(5);
    EXPECT_EQ(done, 6);
}

TEST_F(TweenTest, GoesOnWhileHiddenAndEndsSilentlyWithItsObject) {
    object->SetActive(false);
    Tween tween = ScaleTo(object, 2, 2.0 / 64).OnDone(Count());
    Delay(object, 1, Count());
    Frames(2);
    EXPECT_EQ(object->Scale().x, 1.5);
    EXPECT_TRUE(Tweens::IsTweening(object));
    object->Destroy();
    EXPECT_TRUE(tween.IsDone());
    // 100 frames are about 1.56 seconds, longer than the delay of 1 second, so a callback that
    // outlived its object would show in done.
    Frames(100);
    tween.Ease(Ease::Spring).Tag(1).Cancel();
    EXPECT_TRUE(ScaleTo(object, 2, 1).IsDone());
    EXPECT_EQ(done, 0);
}

TEST_F(TweenTest, CallbacksMayDoAnything) {
    const auto other = SceneObject::Make("other");
    // The lambda refers to own before it has its value, which works because no step runs inside
    // the call that makes the tween.
    Tween own = Value(object, 0, 1, 1, [&](float) { own.Cancel(); }).OnDone(Count());
    Value(other, 0, 1, 0, [&](float) { other->Destroy(); }).OnDone(Count());
    MoveTo(object, {}, 0).OnStep([&] {
        // These delays join while the frame's tweens are being run. They are not tied to object,
        // so they outlast Tweens::Cancel(object) and run a frame later.
        for (int i = 0; i < 100; ++i) Delay(0, Count());
    });
    Delay(0, [] { throw Error("only this call ends"); });
    Frames(1);
    EXPECT_TRUE(own.IsDone());
    EXPECT_EQ(done, 0);
    Tweens::Cancel(object);
    Frames(1);
    EXPECT_EQ(done, 100);
}

TEST_F(TweenTest, EveryValueArrives) {
    const auto canvas = SceneObject::Make("canvas");
    canvas->SetCanvas();
    object->SetParent(canvas);
    object->SetAnchors({0, 0}, {1, 0});
    const double time = 3.0 / 64;
    AlphaTo(object, 0.25f, time);
    WidthTo(object, 300, time);
    RotateTo(object, 90, time);
    MoveTo(object, {7, 8}, time);
    Frames(4);
    EXPECT_EQ(object->Get<CanvasGroup>()->alpha, 0.25f);
    EXPECT_EQ(object->Size(), (Vec2{300, 100}));
    EXPECT_EQ(object->Rotation(), 90);
    EXPECT_EQ(object->AnchoredPosition(), (Vec2{7, 8}));

    const auto image = object->Add<Image>();
    image->color = Color{0, 0, 0, 255};
    ColorTo(image, Color{100, 200, 50, 0}, 2.0 / 64);
    FillTo(image, 0.5f, 2.0 / 64);
    Frames(2);
    // Halfway the alpha is 127.5, which is rounded up to 128.
    EXPECT_EQ(image->color.Get(), (Color{50, 100, 25, 128}));
    Frames(1);
    EXPECT_EQ(image->color.Get(), (Color{100, 200, 50, 0}));
    EXPECT_EQ(image->fill, 0.5f);

    MoveLocalTo(object, {1, 2}, time);
    Frames(4);
    EXPECT_NEAR(object->LocalPosition().x, 1, 1e-4);

    Path(object, {{0, 0}, {1, 1}, {2, 0}}, 4.0 / 64);
    std::vector<float> heights;
    for (int i = 0; i < 5; ++i) {
        Frames(1);
        heights.push_back(std::round(object->Position().y * 1000) / 1000);
    }
    // A quarter of the way the height is 0.5625, not the 0.5 of straight lines, so the path curves
    // through its points.
    EXPECT_EQ(heights, (std::vector<float>{0, 0.563f, 1, 0.563f, 0}));
    MoveWorldTo(object, {3, 3}, 0);
    Frames(1);
    EXPECT_NEAR(object->Position().x, 3, 1e-4);
}

TEST_F(TweenTest, ARoutineCanAwaitIt) {
    const auto waiter = SceneObject::Make("waiter")->Add<Waiter>();
    waiter->Run(waiter->Follow(object));
    Frames(5);
    EXPECT_EQ(waiter->frames, (std::vector<std::int64_t>{4}));
}
