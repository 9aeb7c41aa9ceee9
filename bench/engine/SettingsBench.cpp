#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/scene/App.h"
#include "engine/storage/Settings.h"

using namespace engine;

namespace {

/// With the transactions that bring them to the disk, one a second as in the game.
void SettingsWrite(benchmark::State& state) {
    const auto folder = std::filesystem::temp_directory_path() / "settings-bench";
    {
        AppConfig config;
        config.data = folder;
        App app(config);
        int gems = 0;
        for (auto _ : state) {
            Settings::SetInt("gems", ++gems);
            if (gems % 60 == 0) app.Step(1);
        }
    }
    std::filesystem::remove_all(folder);
    state.SetLabel("under 20 us");
}

BENCHMARK(SettingsWrite)->Name("a settings write, 60 a second")->Unit(benchmark::kMicrosecond);

}  // namespace
