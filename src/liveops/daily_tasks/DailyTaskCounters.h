#pragma once

#include <algorithm>
#include <array>

/// What daily tasks count.
enum class DailyCounter {
    UseBoost,
    UseFlashFry,
    UseLollipop,
    UseHappyHour,
    UseGroceries,
    AddTopping,
    Upgrade,
    ServeCustomer,
    EarnStar,
    CompleteLevel,
    EarnCoin,
    WinInARow,
    CompleteHappiness,
    WatchVideo
};

/// What a task counts is fixed by its id. Of two tasks of one counter on the same day only the first would move.
struct DailyTaskCounter {
    DailyCounter counter;
    std::array<int, 3> tasks;     ///< 0 where there are fewer
    bool needsNewStages = false;  ///< those that were won before don't count

    constexpr bool Serves(int task) const { return std::ranges::find(tasks, task) != tasks.end(); }
};

inline constexpr DailyTaskCounter DailyTaskCounters[]{
    {DailyCounter::UseBoost, {1, 10, 20}},
    {DailyCounter::UseFlashFry, {25}},
    {DailyCounter::UseLollipop, {17}},
    {DailyCounter::UseHappyHour, {16}},
    {DailyCounter::UseGroceries, {24}},
    {DailyCounter::AddTopping, {2, 11, 21}},
    {DailyCounter::Upgrade, {3, 12}},
    {DailyCounter::ServeCustomer, {4, 13, 22}},
    {DailyCounter::EarnStar, {5, 14, 23}, true},
    {DailyCounter::CompleteLevel, {6, 15, 26}, true},
    {DailyCounter::EarnCoin, {9, 18}, true},
    {DailyCounter::WinInARow, {19, 27}, true},
    {DailyCounter::CompleteHappiness, {7}},
    {DailyCounter::WatchVideo, {8}},
};
