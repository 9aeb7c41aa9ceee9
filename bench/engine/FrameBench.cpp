#include <benchmark/benchmark.h>

#include "Allocations.h"
#include "engine/scene/App.h"
#include "engine/skeleton/SkeletonView.h"
#include "engine/time/Tween.h"

using namespace engine;

/// A kitchen in full swing: 60 skeletons, 300 objects, 40 tweens.
static void BusyKitchen(benchmark::State& state) {
    App app;
    const auto kitchen = SceneObject::Make("kitchen");
    kitchen->SetCanvas();
    const SkeletonPtr skeleton = Skeleton::Read("pan", R"({"animations": {"cook": {"length": 0.9}}})",
                                                [](const std::string&) { return nullptr; });
    for (int i = 0; i < 300; ++i) {
        const auto object = SceneObject::Make("item", i % 5 == 0 ? kitchen : kitchen->Child(i / 5));
        if (i < 60) {
            const auto view = object->Add<SkeletonView>();
            view->SetSkeleton(skeleton);
            view->Set("cook", true);
        } else if (i < 100) {
            MoveTo(object, {100, 100}, 2).PingPong(Forever).Ease(Ease::InOutQuad);
        }
    }
    for (int i = 0; i < 10; ++i) app.Step(1.0 / 60);
    const std::size_t before = Allocations();
    for (auto _ : state) app.Step(1.0 / 60);
    state.counters["allocations a frame"] =
        static_cast<double>(Allocations() - before) / static_cast<double>(state.iterations());
}
BENCHMARK(BusyKitchen)->Unit(benchmark::kMicrosecond);
