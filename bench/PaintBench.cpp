/*
 * Measures the processor time of a frame in a window on the map, in the store, in the upgrades and
 * in the kitchen, visited in this order by one player. The figures become counters, and the
 * largest of them is the time of the iteration.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <ctime>

#include "engine/scene/Scenes.h"
#include "engine/ui/Button.h"
#include "Player.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

namespace {

/// The processor's work for a frame, that of all threads together, in milliseconds.
double Work(Player& player) {
    // A second goes by first, so that the work of opening the screen stays out of the figure.
    player.Play(1);
    int frames = 0;
    const std::clock_t before = std::clock();
    player.PlayUntil([&frames] { return frames == 120; },
                     [&frames](const auto& step) {
                         step();
                         ++frames;
                     });
    // Divided by the frames really made, as PlayUntil can stop at 60 s before 120 are reached. 0.6
    // s of processor time over 120 frames give 5 ms.
    return static_cast<double>(std::clock() - before) * 1000 / CLOCKS_PER_SEC / frames;
}

/// What a window costs; without a graphics card all of it is painted by the processor.
void Paint(benchmark::State& state) {
    if (!HasDisplay()) return state.SkipWithError("there is no display");
    Player player(AppConfig::Output::Window);
    player.isPatient = true;
    double most = 0;
    const auto measure = [&](const char* screen) {
        const double work = Work(player);
        state.counters[screen] = work;
        most = std::max(most, work);
    };
    for (auto _ : state) {
        player.GoToMap(15);
        measure("1 map");
        for (const auto& [name, button] : {std::pair{"2 store", "btnShop"}, {"3 upgrades", "btnUpgrade"}}) {
            Scenes::FindObject(button)->Get<Button>()->Clicked.Raise();
            measure(name);
            // Otherwise the window would still be painted while the next screen is measured.
            PopupManager::Instance()->ClearAllPopWindows();
        }
        LoadRestaurantManager::LoadGameplay({.rest = 1, .level = 12, .stage = 1});
        player.PlayUntil([] { return levelState->LevelStarted; });
        player.Play(8);  // until the guests have come
        measure("4 kitchen");
        // The library wants seconds: 8 ms are handed over as 0.008.
        state.SetIterationTime(most / 1000);
    }
    state.SetLabel("under 10 ms");
}

BENCHMARK(Paint)
    ->Name("processor time of a frame on the heaviest screen, in ms")
    ->Iterations(1)
    ->UseManualTime()
    ->Unit(benchmark::kMillisecond);

}  // namespace
