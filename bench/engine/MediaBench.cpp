/*
 * Times the share of the calling thread when a picture is first shown, music is started or a drawn
 * picture is passed on. The first two wait outside SecondsOf for what is prepared elsewhere and
 * report just the measured call through SetIterationTime. The third times its whole loop.
 */
#include <benchmark/benchmark.h>

#include <chrono>
#include <thread>

#include "engine/assets/Bundle.h"
#include "engine/audio/AudioSource.h"
#include "engine/draw/SoftwareRenderer.h"
#include "engine/draw/Texture.h"
#include "engine/scene/App.h"
#include "Player.h"

using namespace engine;

// What the main thread still has to do for what other threads prepare.

namespace {

double SecondsOf(const auto& work) {
    const auto begin = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}

void ShowPicture(benchmark::State& state) {
    const App app;
    std::vector<Color> pixels(2048 * 2048);
    // The alpha changes after every 64 pixels and starts again at 0 after 16384, as the cast keeps
    // the lowest eight bits. So the picture is not of one colour.
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i].a = static_cast<std::uint8_t>(i / 64);
    const Bytes file = Texture(2048, 2048, std::move(pixels)).ToPng();
    for (auto _ : state) {
        const auto texture = Texture::FromContent(file);
        while (!Texture::NextFresh()) std::this_thread::yield();
        // Declared outside the timed call, so that letting go of the result is not measured.
        std::shared_ptr<const Texture> quarter;
        state.SetIterationTime(SecondsOf([&] { quarter = texture->Half()->Half(); }));
        benchmark::DoNotOptimize(quarter);
    }
    state.SetLabel("under 0.1 ms");
}

void StartMusic(benchmark::State& state) {
    App app;
    const auto source = SceneObject::Make("music")->Add<AudioSource>();
    source->loop = true;
    for (auto _ : state) {
        const BundlePtr bundle = Bundle::Open(Content() / "Android/common");
        source->clip = bundle->Get<AudioClip>("Music_Map");
        if (!*source->clip) return state.SkipWithError("there is no such music");
        // Play comes before the wait for the clip, so the figure holds what starting costs while
        // the clip may still be in the making.
        state.SetIterationTime(SecondsOf([&] { source->Play(); }));
        while (!source->clip.Get()->IsReady()) std::this_thread::yield();
        // Only now that the clip is ready, so that the bundle is not closed while it is being
        // prepared.
        source->Stop();
        bundle->Close(true);
    }
    state.SetLabel("under 1 ms");
}

void SmallPicture(benchmark::State& state) {
    SoftwareRenderer renderer;
    for (auto _ : state) {
        // Nothing is drawn between the two calls, which leaves the cost of beginning and passing
        // on.
        renderer.Begin(64, 256, {});
        renderer.Present();
    }
    state.SetLabel("under 50 us");
}

BENCHMARK(ShowPicture)
    ->Name("the frame that first shows a large picture")
    ->Iterations(5)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(StartMusic)
    ->Name("the frame that starts music")
    ->Iterations(5)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);
BENCHMARK(SmallPicture)->Name("sharing a picture between threads")->Unit(benchmark::kMicrosecond);

}  // namespace
