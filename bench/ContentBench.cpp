/*
 * Times the making of the packaged content twice: once from the sources alone and once over a
 * build that is already there. Both benchmarks share a helper that builds into a folder under the
 * temporary directory, prints the faults and deletes the folder at its end.
 */
#include <benchmark/benchmark.h>

#include <cstdio>

#include "engine/storage/Files.h"
#include "packer/Content.h"
#include "packer/Faults.h"

namespace {

/// The packaged content from all sources, in a folder of its own. Run it where the folder "assets" lies.
struct Packing {
    const packer::ContentPlaces places{.modules = packer::FindModules(),
                                       .content = std::filesystem::temp_directory_path() / "content-bench"};

    ~Packing() { engine::Files::DeleteFolder(places.content); }
    void Build() const {
        packer::Faults faults;
        packer::BuildContent(places, faults);
        for (const std::string& fault : faults.All()) std::fprintf(stderr, "%s\n", fault.c_str());
    }
};

void FullBuild(benchmark::State& state) {
    const Packing packing;
    for (auto _ : state) packing.Build();
    state.SetLabel("under 20 s");
}

void UnchangedBuild(benchmark::State& state) {
    const Packing packing;
    // Before the loop and so not timed; it leaves the finished content that the timed builds then
    // find.
    packing.Build();
    for (auto _ : state) packing.Build();
    state.SetLabel("under 1 s");
}

// A second iteration would find the content of the first and so be an unchanged build.
BENCHMARK(FullBuild)->Name("making the whole content")->Iterations(1)->Unit(benchmark::kSecond);
BENCHMARK(UnchangedBuild)->Name("looking at unchanged content")->Iterations(5)->Unit(benchmark::kSecond);

}  // namespace
