#pragma once

#include "store/analytics/FirebaseController.h"

/// Tells the analytics of a change of coins, gems or boosters, with the player's place in the game. `datas` is what the
/// caller knows of its cause; without that, nothing is told.
void ReportCurrencyChange(const std::string& eventName, AnalyticDatas datas, const AnalyticDatas& change);

/// What is told of coins and gems alike.
AnalyticDatas BalanceChange(int change, int before, int after);
