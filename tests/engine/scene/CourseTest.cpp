/*
 * Plays the same crowded minute twice and compares a checksum, to show that the engine is
 * deterministic. Twenty objects wander by routine and tween, with random targets, speeds and
 * animations, so a single draw or callback out of order would shift what follows. Each run builds
 * its own App and must find clock and random numbers at their beginning.
 */
#include <gtest/gtest.h>

#include <bit>

#include "base/Random.h"
#include "scene/App.h"
#include "skeleton/SkeletonView.h"
#include "time/Clock.h"
#include "time/Tween.h"

using namespace engine;

namespace {

/// Keeps wandering, by tween and by routine, and changes its animation on the way.
struct Wanderer : Component {
    Routine Wander() {
        for (;;) {
            // Braces evaluate from left to right, so the two draws have a fixed order; with
            // parentheses the compiler could choose.
            const Vec2 to{static_cast<float>(Random::Range(-500, 500)), Random::Unit() * 300};
            const double seconds = 0.3 + Random::Unit();
            co_await MoveTo(&Owner(), to, seconds).Ease(Ease::InOutBack).Tag(Random::Range(0, 3));
            ScaleTo(&Owner(), Random::Unit() + 0.5f, 0.7).PingPong(1).Ease(Ease::Spring);
            Owner().Get<SkeletonView>()->Set(Random::Range(0, 1) == 0 ? "run" : "rest", true).timeScale =
                Random::Unit();
            co_await Seconds(Random::Unit());
        }
    }
    void OnStart() override { Run(Wander()); }
};

/// A sum over the bits of everything that moved, frame by frame.
std::uint64_t Play() {
    App app;
    const SkeletonPtr skeleton =
        Skeleton::Read("man", R"({"animations": {"run": {"length": 0.7}, "rest": {"length": 1.3}}})",
                       [](const std::string&) { return nullptr; });
    std::uint64_t sum = 0;
    // Multiplying before adding makes the order count, and taking the raw bits lets a difference
    // in a float's last place through. Overflow simply wraps, as the type is unsigned.
    const auto add = [&sum](float value) { sum = sum * 1099511628211u + std::bit_cast<std::uint32_t>(value); };
    std::vector<Ref<SkeletonView>> views;
    for (int i = 0; i < 20; ++i) {
        views.push_back(SceneObject::Make("man")->Add<SkeletonView>());
        views.back()->SetSkeleton(skeleton);
        views.back()->Completed.Add([](SkeletonView::Entry& entry) { entry.timeScale += Random::Unit() / 8; });
        views.back()->Owner().Add<Wanderer>();
    }
    while (Clock::Game() < 60) {
        // 1/64 is exact in binary, so adding up the frames brings no rounding: 60 seconds are 3840
        // steps.
        app.Step(1.0 / 64);
        // Tweens tagged 1 stand still for 250 frames, and the routines awaiting them with them.
        if (Clock::Frame() % 500 == 0) Tweens::PauseAll(1);
        if (Clock::Frame() % 500 == 250) Tweens::ResumeAll(1);
        for (const auto& view : views) {
            add(view->Owner().Position().x);
            add(view->Owner().Scale().y);
            if (view->Current()) add(view->Current()->time);
        }
    }
    return sum;
}

}  // namespace

TEST(CourseTest, AMinuteOfGameTimeTakesTheSameCourseToTheLastBit) {
    const std::uint64_t first = Play();
    EXPECT_EQ(Play(), first);
}
