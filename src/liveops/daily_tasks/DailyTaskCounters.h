#pragma once

#include <array>
#include <string_view>

/// What a daily task counts is fixed by its id. Of two tasks of one counter on the same day only the first would move.
struct DailyTaskCounter {
    std::string_view name;
    std::array<int, 3> tasks;  ///< 0 where there are fewer
};

inline constexpr DailyTaskCounter DailyTaskCounters[]{
    {"CountUseBoost", {1, 10, 20}}, {"CountAddTopping", {2, 11, 21}}, {"CountUgrade", {3, 12}},
    {"CountServeCus", {4, 13, 22}}, {"CountEarnStar", {5, 14, 23}},   {"CountCompleteLevel", {6, 15, 26}},
    {"CountEarnCoin", {9, 18}},     {"CountCompleteArrow", {19, 27}},
};
