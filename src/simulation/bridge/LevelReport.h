#pragma once

#include "data/analytics/CurrencyCause.h"

/// What the analytics hear of a level that has ended.
namespace LevelReport {

/// "1_2_007" for restaurant, stage and level.
std::string LevelTag();
/// How the coins of the level came about.
AnalyticDatas Coins();
/// Boosters, continues and the goal, with `more`.
void Send(const std::string& event, const std::string& lastLevelProperty, AnalyticDatas more);

}  // namespace LevelReport
