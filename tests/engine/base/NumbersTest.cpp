/*
 * Fixes the numeric behaviour that results depend on: random draws, rounding and decimal amounts.
 * The random tests compare exact draws for a seed, check the ends of ranges and count shuffles.
 * The rounding and decimal tests concentrate on halves, where methods differ, and on values that
 * must be refused.
 */
#include <gtest/gtest.h>

#include <map>
#include <numeric>
#include <set>

#include "base/Decimal.h"
#include "base/Error.h"
#include "base/Random.h"
#include "base/Records.h"
#include "base/Round.h"
#include "scene/App.h"

using namespace engine;

TEST(Random, OneSeedGivesOneCourseOnEveryMachine) {
    RandomSource source(7);
    std::vector<int> drawn;
    for (int i = 0; i < 6; ++i) drawn.push_back(source.Range(1, 100));
    // These numbers are a contract: a change to the generator or to how a range is drawn changes
    // the course of each seed. The shuffle and the float below continue the same course, so their
    // order matters too.
    EXPECT_EQ(drawn, (std::vector{16, 51, 79, 47, 22, 29}));
    std::vector<int> list(6);
    std::iota(list.begin(), list.end(), 0);
    source.Shuffle(list);
    EXPECT_EQ(list, (std::vector{4, 0, 2, 1, 5, 3}));
    EXPECT_FLOAT_EQ(source.Range(-1.0f, 1.0f), 0.19237757f);

    AppConfig config;
    config.seed = 7;
    App app(config);
    // The app seeds the shared generator from its configuration, so its first draw equals that of
    // the source above.
    EXPECT_EQ(Random::Range(1, 100), drawn[0]);
}

TEST(Random, RangesIncludeBothEnds) {
    RandomSource source(1);
    std::set<int> seen;
    // The bounds may come in either order.
    for (int i = 0; i < 200; ++i) seen.insert(source.Range(3, -1));
    EXPECT_EQ(seen, (std::set{-1, 0, 1, 2, 3}));
    constexpr int least = std::numeric_limits<int>::min(), most = std::numeric_limits<int>::max();
    // The span holds 2^32 values, one more than 32 bits can count.
    EXPECT_NE(source.Range(least, most), source.Range(least, most));
    EXPECT_EQ(source.Range(0.1f, 0.1f), 0.1f);
    for (int i = 0; i < 1000; ++i) {
        const float value = source.Range(0.1f, 0.3f);
        ASSERT_TRUE(value >= 0.1f && value <= 0.3f);
    }
}

TEST(Random, ShufflesListsOfAnyLengthEvenly) {
    RandomSource source(1);
    std::vector<int> none;
    source.Shuffle(none);
    std::map<std::vector<int>, int> orders;
    for (int i = 0; i < 6000; ++i) {
        std::vector<int> list{1, 2, 3};
        source.Shuffle(list);
        ++orders[list];
    }
    EXPECT_EQ(orders.size(), 6u);
    // Six orders in 6000 rounds give 1000 each on average, and the fixed seed makes the outcome
    // the same in each run.
    for (const auto& [order, times] : orders) EXPECT_NEAR(times, 1000, 150);
}

TEST(Round, TakesHalvesToTheEvenNeighbour) {
    const std::pair<double, double> cases[] = {{0.5, 0},   {1.5, 2},    {2.5, 2}, {-0.5, 0},
                                               {-1.5, -2}, {2.4999, 2}, {7, 7}};
    for (const auto& [value, expected] : cases) EXPECT_EQ(Round(value), expected) << value;
    EXPECT_EQ(Round(1.7777778f, 2), 1.78f);
    // 0.125 is exact in binary and so a true half between 0.12 and 0.13; the even digit wins.
    EXPECT_EQ(Round(0.125, 2), 0.12);
}

TEST(Decimal, IsExactToSixPlaces) {
    EXPECT_EQ(Decimal(0.1) + Decimal(0.2), Decimal(0.3));
    EXPECT_EQ(Decimal(4.99) * 3, Decimal(14.97));
    // The float difference is slightly below 0.7 and becomes 0.7 at six places before the
    // division.
    EXPECT_EQ(Decimal(10) / Decimal(1 - 0.3f), Decimal(14.285714));
    EXPECT_EQ(Decimal(-1) / 3, Decimal(-0.333333));
    // Halves at the seventh place.
    EXPECT_EQ(Decimal(0.000001) / 2, Decimal(0));
    // In millionths, 3 / 2 = 1.5 goes to 2, and -5 / 2 = -2.5 goes to -2: the even neighbour
    // again, on both sides of zero.
    EXPECT_EQ(Decimal(0.000003) / 2, Decimal(0.000002));
    EXPECT_EQ(Decimal(-0.000005) / 2, Decimal(-0.000002));
    EXPECT_EQ(Decimal(0.000007) / -2, Decimal(-0.000004));

    // The fraction is cut off towards zero, not rounded down to -2000.
    EXPECT_EQ(Decimal(-1999.99).Whole(), -1999);
    EXPECT_GT(Decimal(1000.000001), 1000);
    EXPECT_THROW(Decimal(1) / 0, Error);
    EXPECT_THROW(Decimal(9'000'000'000'000) * 2, Error);
    EXPECT_THROW(Decimal(std::nan("")), Error);
    EXPECT_EQ(ToJson(FromJson<std::vector<Decimal>>("[4.99, 5, 1234567890.123456]")), "[4.99,5,1234567890.123456]");
    EXPECT_EQ(ToJson(true), "true") << "a number or a yes is no amount of money";
}
