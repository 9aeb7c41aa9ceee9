#pragma once

#include "data/analytics/CurrencyCause.h"

/// Tells the analytics of a change of coins, gems or boosters, with its cause and the player's place in the game.
void ReportCurrencyChange(const std::string& eventName, const CurrencyCause& cause, const AnalyticDatas& change);
