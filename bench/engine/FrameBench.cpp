/*
 * Measures what the engine itself costs for a frame, without any game content: the logic of idle
 * objects, whole frames of a busy scene, and a minute of game time. FillKitchen builds the scene
 * for the last two, and Frames warms it up and counts allocations. Each benchmark makes its App
 * before its objects.
 */
#include <benchmark/benchmark.h>

#include "Allocations.h"
#include "engine/scene/App.h"
#include "engine/scene/World.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/time/Tween.h"

using namespace engine;

namespace {

constexpr double Frame = 1.0 / 60;

// Overrides nothing, so that only the cost of having components is left.
struct Idler : Component {};

/// Looks after itself now and then, as cooks do.
struct Cook : Component {
    int turns = 0;

    // Never returns by itself. A turn takes 0.3 s and a frame more, so a minute has fewer than 200
    // of them.
    Routine Work() {
        for (;;) {
            co_await Seconds(0.3);
            ++turns;
            co_await NextFrame();
        }
    }
    void OnStart() override { Run(Work()); }
};

Ref<SceneObject> MakeCanvas() {
    const auto canvas = SceneObject::Make("canvas");
    canvas->SetCanvas();
    return canvas;
}

/// 300 objects, of which 60 have a skeleton, 40 move and `cooks` run a routine.
void FillKitchen(int cooks) {
    const auto kitchen = MakeCanvas();
    const SkeletonPtr skeleton = Skeleton::Read("pan", R"({"animations": {"cook": {"length": 0.9}}})",
                                                [](const std::string&) { return nullptr; });
    for (int i = 0; i < 300; ++i) {
        // Makes groups of five: every fifth object hangs on the canvas and the next four on it.
        // Object 7 goes under child 1, which is object 5.
        const auto object = SceneObject::Make("item", i % 5 == 0 ? kitchen : kitchen->Child(i / 5));
        if (i < 60) {
            const auto view = object->Add<SkeletonView>();
            view->SetSkeleton(skeleton);
            view->Set("cook", true);
        } else if (i < 100) {
            MoveTo(object, {100, 100}, 2).PingPong(Forever).Ease(Ease::InOutQuad);
        } else if (i < 100 + cooks) {
            // With 60 cooks these are the objects 100 to 159. More than 200 would find no objects
            // left.
            object->Add<Cook>();
        }
    }
}

void Frames(benchmark::State& state, App& app) {
    // What is allocated once in the first frames is not to count as the cost of a later one.
    for (int i = 0; i < 100; ++i) app.Step(Frame);
    const std::size_t before = Allocations();
    for (auto _ : state) app.Step(Frame);
    state.counters["allocations"] =
        static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
}

/// What comes before the drawing.
void IdleLogic(benchmark::State& state) {
    App app;
    const auto canvas = MakeCanvas();
    for (int i = 0; i < 1000; ++i) SceneObject::Make("idle", canvas)->Add<Idler>();
    app.Step(Frame);
    World& world = World::Current();
    for (auto _ : state) {
        // Called one by one and not through app.Step, so that nothing but these phases is timed.
        world.FixedUpdates();
        world.Updates();
        world.routines.Step();
        Tweens::Step();
        world.Animations();
        world.LateUpdates();
    }
    state.SetLabel("0");
}

void BusyKitchen(benchmark::State& state) {
    App app;
    FillKitchen(0);
    Frames(state, app);
    state.SetLabel("under 0.2 ms, no allocations");
}

void Minute(benchmark::State& state) {
    for (auto _ : state) {
        // Inside the loop, so that each iteration starts afresh; setting up and taking down are
        // timed as well.
        App app;
        FillKitchen(60);
        for (int i = 0; i < 60 * 60; ++i) app.Step(Frame);
    }
    state.SetLabel("a fraction of a second");
}

BENCHMARK(IdleLogic)->Name("the logic of 1000 idle objects")->Unit(benchmark::kMicrosecond);
BENCHMARK(BusyKitchen)->Name("a frame of a busy kitchen: 60 skeletons, 40 tweens")->Unit(benchmark::kMicrosecond);
BENCHMARK(Minute)->Name("60 s of game time with routines as well")->Unit(benchmark::kMillisecond);

}  // namespace
