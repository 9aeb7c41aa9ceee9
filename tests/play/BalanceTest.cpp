/*
 * Plays the levels of a restaurant many times with simulated players and prints how often they
 * win, how long they take and what they earn. Three child processes share the tries through a
 * board in shared memory, while the parent waits for them and then prints and judges the sums.
 * Each try has its own number, which picks both the process that plays it and its random seed.
 */
#include <gtest/gtest.h>
#include <sys/mman.h>
#include <sys/wait.h>
#include <unistd.h>

#include <atomic>
#include <cstdio>

#include "data/level/LevelState.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "support/Trials.h"

namespace {

constexpr int levels = 20, stages = 3;

/// Somebody who tries each level so often.
struct Kind {
    const char* name;
    int tries;
    Pace pace;
    bool improves;
};
const Kind kinds[]{
    {"won", 12, HumanPace, true}, {"without upgrades", 6, HumanPace, false}, {"at 0.5 s a tap", 1, 0.5f, true}};

/// What all processes write to.
struct Board {
    // The number of the next try that nobody has claimed. Fetching and raising it is one atomic
    // step, so two processes can't get the same try.
    std::atomic<int> next;
    struct Cell {
        std::atomic<int> won, seconds, coins;
    } cells[std::size(kinds)][stages][levels];
};

/// The tries that no other process has begun. One that fails ends its process.
void PlayWhatIsLeft(Board& board, int restaurant) noexcept {
    Trials t(restaurant);
    // Each process walks through the same order of tries and counts them, but plays just those
    // whose number it has claimed. Claimed numbers only grow, so one walk is enough: a process
    // that holds 0 and next draws 3 skips 1 and 2. The order of the loops must therefore be the
    // same in every process.
    int number = 0, mine = board.next++;
    for (const Kind& kind : kinds)
        for (int stage = 0; stage < stages; ++stage)
            for (int level = 0; level < levels; ++level)
                for (int i = 0; i < kind.tries; ++i) {
                    if (number++ != mine) continue;
                    mine = board.next++;
                    // The seed follows from the try's place in the order, so it doesn't depend on
                    // which process plays it or when.
                    Random::Seed(static_cast<std::uint64_t>(number));
                    Board::Cell& cell = board.cells[&kind - kinds][stage][level];
                    const double begin = Clock::Real();
                    const bool isWon = t.Try({stage + 1, level + 1}, kind.pace, kind.improves);
                    cell.won += isWon;
                    cell.coins += isWon ? t.level.Coin : 0;
                    // Drops the fraction of a second of each try before adding it, so the printed
                    // averages are slightly low.
                    cell.seconds += static_cast<int>(Clock::Real() - begin);
                }
    t.TakeErrors();
}

void Print(const std::string& name, const auto& cells, auto value) {
    std::printf("%-22s", name.c_str());
    for (const Board::Cell& cell : cells) std::printf("%5d", value(cell));
    std::printf("\n");
}

struct Balance : testing::TestWithParam<int> {};

}  // namespace

/// For those who tune the levels: a table of who wins them, how many seconds that takes, and what it brings. A
/// restaurant needs half a minute on three processors.
TEST_P(Balance, DISABLED_RisesWithoutAWall) {
    // Shared memory lets the parent see what its children write. Ordinary memory would be copied
    // at the fork, and the board would stay at zero here.
    void* const memory = mmap(nullptr, sizeof(Board), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0);
    ASSERT_NE(memory, MAP_FAILED);
    Board& board = *new (memory) Board();
    for (int process = 0; process < 3; ++process) {
        // The parent goes on to start the next process; the child, for which fork gives 0, plays.
        if (fork()) continue;
        Log::SetEcho(false);
        PlayWhatIsLeft(board, GetParam());
        // Leaves at once, so that the child neither goes on with the test nor runs the exit
        // handlers and flushes the output buffers it got from its parent.
        _exit(0);
    }
    while (wait(nullptr) > 0) continue;

    // These names follow the order of `kinds`: a kind that is added or moved there must be added
    // or moved here too.
    const auto& [people, thrifty, flawless] = board.cells;
    for (int stage = 0; stage < stages; ++stage) {
        std::printf("\nrestaurant %d, stage %d\n", GetParam(), stage + 1);
        for (const Kind& kind : kinds)
            Print(kind.name + (" of " + std::to_string(kind.tries)), board.cells[&kind - kinds][stage],
                  [](const auto& cell) { return cell.won.load(); });
        // An average over the 12 tries, lost ones included, whereas the coins below are shared out
        // among the wins. The max avoids a division by zero for a level that nobody won.
        Print("seconds", people[stage], [](const auto& cell) { return cell.seconds / kinds[0].tries; });
        Print("coins", people[stage], [](const auto& cell) { return cell.coins / std::max<int>(cell.won, 1); });
        for (int level = 0; level < levels; ++level) {
            // Out of the 12 tries of the first kind, by stage: a level of the third stage may be
            // lost 8 times.
            constexpr int leastWins[]{8, 6, 4};
            EXPECT_GE(people[stage][level].won, leastWins[stage]) << "level " << level + 1 << " is a wall";
            EXPECT_EQ(flawless[stage][level].won, 1) << "level " << level + 1 << " can't be won";
        }
    }
    // Upgrades must matter from the first stage on: at least one of its levels has to defeat all
    // six tries without them.
    EXPECT_TRUE(std::ranges::any_of(thrifty[0], [](const auto& cell) { return cell.won == 0; }))
        << "nobody needs upgrades";
}
INSTANTIATE_TEST_SUITE_P(Restaurant, Balance, testing::Values(1, 2, 3), testing::PrintToStringParamName());
