/*
 * Runs the visual effects and small helpers on one object and checks the way they take as well as
 * where they end. Routines are started on a runner component, while other effects are called
 * directly; both move on only when the app steps. Callbacks that mark an end share one counter, so
 * a missing call and a doubled one both show. Wrong arguments are tried too: the routines log an
 * error, and the alpha effect throws.
 */
#include "framework/util/Effects.h"

#include <gtest/gtest.h>

#include "devtools/debug/StatsMan.h"
#include "engine/time/Clock.h"
#include "engine/ui/Image.h"
#include "framework/util/FPSCounter.h"
#include "framework/util/MemoryUse.h"
#include "framework/util/TransformExtension.h"
#include "support/TestApp.h"

using namespace Korvane::Utilities;

namespace {

struct Runner : Component {};

/// Something to run routines on, and something to see them by.
struct Effects : testing::Test {
    TestApp app;
    Ref<Runner> runner = SceneObject::Make("runner")->Add<Runner>();
    Ref<SceneObject> object = SceneObject::Make("object");
    int done = 0;
    std::function<void()> count = [this] { ++done; };
};

}  // namespace

TEST_F(Effects, TwinkleEndsWithTheObjectShown) {
    runner->Run(Twinkle_CRT(object, 0.2f, 3));
    int changes = 0;
    double lastChange = 0;
    // Goes on for 2 s, well beyond the expected end, so that surplus changes would be counted too.
    for (bool shown = true; Clock::Real() < 2; app.Step()) {
        if (object->IsActive() == shown) continue;
        shown = !shown;
        ++changes;
        lastChange = Clock::Real();
    }
    // Three twinkles are three times off and on. With 0.2 s between them the six changes take five
    // pauses, so the last one comes after about 1 s, and it shows the object.
    EXPECT_EQ(changes, 6);
    EXPECT_NEAR(lastChange, 1.0, 0.1);
    EXPECT_TRUE(object->IsActive());
}

TEST_F(Effects, SwingsGetSmallerUntilTheObjectStandsUpright) {
    runner->Run(RotateNewsEffect_CRT(object, 30, 5, 10, count));
    std::vector<int> turns;
    float before = 0;
    int way = 0;
    while (!done) {
        app.Step();
        const float now = object->Rotation();
        const int step = now > before ? 1 : -1;
        // When the direction flips, the angle of the frame before was the outermost one. A
        // direction of 0 means that nothing has moved yet, so the start isn't taken for a turn.
        if (way && step != way) turns.push_back(static_cast<int>(before));
        if (now != before) way = step;
        before = now;
        // Ends the loop if the callback never comes.
        ASSERT_LT(Clock::Real(), 5);
    }
    // Each swing goes to both sides, and the next is 10 degrees smaller: 30, 20, 10, then upright.
    EXPECT_EQ(turns, (std::vector{-30, 30, -20, 20, -10, 10}));
    EXPECT_EQ(object->Rotation(), 0);
    // With 0 in place of 5 an error is logged.
    runner->Run(RotateNewsEffect_CRT(object, 30, 0, 10, count));
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST_F(Effects, AnObjectGrowsToItsOwnSizeAndShrinksToNothing) {
    object->SetScale({2, 3});
    object->SetActive(false);
    // The object's own scale of {2, 3} is remembered before it is set to zero, so that it can grow
    // back to it. The object is switched on at once.
    ActiveAnimation(object, true, count, {}, 0.3f);
    EXPECT_TRUE(object->IsShown());
    EXPECT_EQ(object->Scale(), Vec2());
    app.Run(0.5);
    EXPECT_EQ(object->Scale(), (Vec2{2, 3}));
    ActiveAnimation(object, false, count, {}, 0.3f);
    app.Run(0.5);
    EXPECT_EQ(object->Scale(), Vec2());
    // Shrinking makes the object invisible by its size but doesn't switch it off.
    EXPECT_TRUE(object->IsShown());
    EXPECT_EQ(done, 2);
}

TEST_F(Effects, APressOfAMovingObjectCanBeLeftOut) {
    const auto scaleAfter = [&](double seconds) {
        app.Run(seconds);
        return object->Scale().x;
    };
    PressEffect(object, true, 50, 0.1f);
    EXPECT_LT(scaleAfter(0.1), 0.6f);
    // The object is still small from the first press. Left out, this second one can't take the
    // reduced scale as its starting size, and the object returns to exactly 1.
    PressEffect(object, true, 50, 0.1f);
    EXPECT_EQ(scaleAfter(0.3), 1);
    LeanPunch(object, 2, 0.1f);
    EXPECT_GT(scaleAfter(0.1), 1.8f);
    EXPECT_EQ(scaleAfter(0.2), 1);
}

TEST_F(Effects, AlphaStartsWhereItIsUnlessToldOtherwise) {
    const Ref<Image> image = object->Add<Image>();
    // Values below 0 are held at 0.
    SetAlpha(image, -2);
    EXPECT_EQ(image->color->a, 0);
    SetAlpha(image, 0.4f);
    // A start of -1 means the present alpha: 0.4 of 255 is 102, and that is still the value after
    // the first step.
    LeanAlpla(image, -1, 1, 0.2f);
    app.Step();
    EXPECT_EQ(image->color->a, 102);
    app.Run(0.3);
    EXPECT_EQ(image->color->a, 255);
    EXPECT_THROW(LeanAlpla({}, 0, 1, 1), Error);
    EXPECT_THROW(LeanAlpla(image, 0, 1, 0), Error);
}

TEST_F(Effects, TextIsWrittenLetterByLetter) {
    std::string steps;
    // The é takes two bytes in UTF-8 and the face four. The text grows by whole characters, so a
    // callback never gets half of one.
    runner->Run(WriteText_CRT("aé😀", 0, [&](const std::string& text) { steps += text + " "; }));
    app.Run(0.1);
    EXPECT_EQ(steps, "a aé aé😀 ");
}

TEST_F(Effects, ColoursBlendRoundAndRound) {
    std::string reds;
    const auto note = [&](Color color) { reds += std::to_string(color.r) + " "; };
    // Half of the way is blended per change, so red goes 0, 100, 200 and back over 100 to 0
    // without a jump at the end of the list. The pause of 0.01 s is shorter than a frame, so no
    // step goes by without a change.
    runner->Run(LerpColors_CRT({{0, 0, 0}, {200, 0, 0}}, 0.5f, 0.01f, note));
    for (int i = 0; i < 5; ++i) app.Step();
    EXPECT_EQ(reds, "0 100 200 100 0 100 ");
    runner->Run(LerpColors_CRT({}, 0.5f, 0.01f, note));
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST_F(Effects, AnArcEndsExactlyAtItsEnd) {
    // The middle point pulls the curve but isn't touched: halfway, the height is half of 4, which
    // is 2, and x is 1. That is reached after 0.25 s, as a speed of 2 takes half a second in all.
    runner->Run(ArcWorldMove_CRT(object, {1, 4}, {2, 0}, 2, count));
    app.Run(0.25);
    EXPECT_NEAR(object->Position().x, 1, 0.1);
    EXPECT_NEAR(object->Position().y, 2, 0.1);
    app.Run(0.5);
    EXPECT_EQ(object->Position(), (Vec2{2, 0}));
    EXPECT_EQ(done, 1);
}

TEST_F(Effects, AnObjectLooksAtItsTargetWithItsUpperSide) {
    // The target lies up and to the right. Turning the upper side towards it is a clockwise turn,
    // and those are negative.
    TransformExtension::LookAt2D(*object, {3, 3});
    EXPECT_FLOAT_EQ(object->Rotation(), -45);
    std::vector<int> a{1, 2, 3, 4, 5, 6, 7, 8}, b = a;
    // The same seed has to give the same order; which order that is doesn't matter here.
    TransformExtension::Shuffle(a, 7);
    TransformExtension::Shuffle(b, 7);
    EXPECT_EQ(a, b);
}

TEST_F(Effects, FramesAreCountedOnce) {
    const auto managers = SceneObject::Make("Managers");
    CreateFPSShower();
    // The second call finds the counter that is there and adds none. It sits on the object named
    // "Managers".
    CreateFPSShower();
    EXPECT_EQ(Scenes::FindAll<Korvane::FPSCounter>().size(), 1u);
    EXPECT_TRUE(managers->Get<Korvane::FPSCounter>());
}

TEST_F(Effects, StatsAreRefreshedOnceASecond) {
    CreateStatsShower();
    const auto stats = Scenes::Find<StatsMan>();
    app.Run(0.9);
    EXPECT_EQ(stats->Gui(), "");
    app.Run(0.2);
    // One frame at 60 per second takes 16.7 ms. Only the beginning is compared, as the figures for
    // memory depend on the machine.
    EXPECT_TRUE(stats->Gui().starts_with("Time : 16.7 ms     FPS: 60.0     AvgFPS: 60.0\nGPU memory : "))
        << stats->Gui();
    EXPECT_GE(TotalReservedMemory(), TotalAllocatedMemory());
}
