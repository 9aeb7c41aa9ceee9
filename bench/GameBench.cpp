#include <benchmark/benchmark.h>

#include <algorithm>
#include <chrono>
#include <filesystem>

#include "engine/assets/Bundle.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Log.h"
#include "engine/net/Reachability.h"
#include "engine/scene/App.h"
#include "map/flow/SceneName.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

using namespace engine;

namespace {

std::filesystem::path Content() { return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content"; }

/// A new player, whose frames last as long as they take, but no less than on a screen.
class Player {
public:
    Player() : app(Config()) {
        Log::SetEcho(false);
        Reachability::Force(NetworkState::Offline);
        app.LoadScene(SceneName::SCENE_DOWNLOAD_DATA);
    }
    ~Player() { Log::SetEcho(true); }
    /// Gives the seconds until it is so.
    double PlayUntil(const auto& happened) {
        double seconds = 0;
        while (!happened() && seconds < 60) {
            const auto begin = std::chrono::steady_clock::now();
            app.Step(frame);
            const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
            frame = std::max(taken.count(), 1.0 / 60);
            seconds += frame;
        }
        return seconds;
    }

private:
    struct Folder {
        const std::filesystem::path path = std::filesystem::temp_directory_path() / "game-bench";
        ~Folder() { std::filesystem::remove_all(path); }
    };
    AppConfig Config() const {
        AppConfig config;
        config.content = Content();
        config.data = folder.path;
        return config;
    }
    double frame = 1.0 / 60;
    Folder folder;  // outlives the app, which writes to it until the end
    App app;
};

void EnterAgain(benchmark::State& state) {
    Player player;
    player.PlayUntil([] { return GameplayManager::Level->LevelStarted; });
    for (auto _ : state) {
        bool isReady = false;
        LoadRestaurantManager::LoadGameplay(
            {.rest = 1, .level = 1, .stage = 1, .onFinish = [&isReady] { isReady = true; }});
        state.SetIterationTime(player.PlayUntil([&isReady] { return isReady; }));
    }
    state.SetLabel("1.5 s");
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
BENCHMARK(ReadSounds)->Name("reading all common sounds")->Unit(benchmark::kMillisecond);

}  // namespace
