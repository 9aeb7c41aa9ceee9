/*
 * Runs the registered benchmarks and prints a table in place of the library's own output. The
 * label of a benchmark ends up in the last column, and its counters follow on indented lines.
 */
#include <benchmark/benchmark.h>

#include <cstdio>

namespace {

/// A short table: what was measured, the figure, and the aim that the benchmark has given as its label.
class Table final : public benchmark::BenchmarkReporter {
public:
    bool ReportContext(const Context&) override {
        std::printf("%-58s %10s   %s\n", "measured", "now", "aim");
        return true;
    }
    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            // A benchmark that has returned before its loop, as with SkipWithError for want of a
            // display, has no iterations and so no figure.
            if (run.iterations == 0) {
                std::printf("%-58s %10s   not measured: something is missing here, as a display\n",
                            run.run_name.function_name.c_str(), "-");
                continue;
            }
            // With manual time this is what was given to SetIterationTime, in the unit of the
            // benchmark.
            std::printf("%-58s %7.3g %s   %s\n", run.run_name.function_name.c_str(), run.GetAdjustedRealTime(),
                        benchmark::GetTimeUnitString(run.time_unit), run.report_label.c_str());
            for (const auto& [name, counter] : run.counters)
                std::printf("    %-54s %7.3g\n", name.c_str(), counter.value);
        }
    }
};

}  // namespace

int main(int count, char** words) {
    benchmark::Initialize(&count, words);
    if (benchmark::ReportUnrecognizedArguments(count, words)) return 2;
    Table table;
    benchmark::RunSpecifiedBenchmarks(&table);
}
