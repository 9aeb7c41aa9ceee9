/*
 * Times three waits of a player: entering a level again, a frame of it drawn in software, and
 * reading the clips of a bundle. The first two drive the whole game through Player and measure
 * only once a level has started; the last needs just an App and the content folder beside the
 * program.
 */
#include <benchmark/benchmark.h>

#include "data/level/LevelState.h"
#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "Player.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

using namespace engine;

namespace {

void EnterAgain(benchmark::State& state) {
    Player player;
    player.PlayUntil([] { return levelState->LevelStarted; });
    for (auto _ : state) {
        bool isReady = false;
        LoadRestaurantManager::LoadGameplay(
            {.rest = 1, .level = 1, .stage = 1, .onFinish = [&isReady] { isReady = true; }});
        // The sum of the frame lengths, each at least 1/60 s. PlayUntil stops at 60 s, so a load
        // that never finishes shows as about 60 s.
        state.SetIterationTime(player.PlayUntil([&isReady] { return isReady; }));
    }
    state.SetLabel("1.5 s");
}

void DrawLevel(benchmark::State& state) {
    Player player(AppConfig::Output::Software);
    player.PlayUntil([] { return levelState->LevelStarted; });
    for (auto _ : state) player.Step();
    state.SetLabel("under 16 ms");
}

void ReadSounds(benchmark::State& state) {
    const App app;
    for (auto _ : state) {
        const BundlePtr bundle = Bundle::Open(Content() / "Android/common");
        benchmark::DoNotOptimize(bundle->All<AudioClip>());
        bundle->Close(true);
    }
    state.SetLabel("under 30 ms");
}

BENCHMARK(EnterAgain)
    ->Name("entering a built restaurant again")
    ->Iterations(3)
    ->UseManualTime()
    ->Unit(benchmark::kSecond);
BENCHMARK(DrawLevel)->Name("a frame of a level, drawn without a graphics card")->Unit(benchmark::kMillisecond);
BENCHMARK(ReadSounds)->Name("reading all common sounds")->Unit(benchmark::kMillisecond);

}  // namespace
