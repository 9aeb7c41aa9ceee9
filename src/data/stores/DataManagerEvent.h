#pragma once

#include <string_view>

#include "data/analytics/CurrencyCause.h"
#include "data/level/BoostType.h"
#include "engine/base/Event.h"
#include "engine/base/Static.h"

struct ConfigTables;

enum class DATA_CURRENCY { COINS, GEMS };

/// What the save and the design tables tell the rest of the game. `AddDataListeners` in src/app names who hears it for
/// the whole run.
namespace DataManagerEvent {

/// For top bars and booster widgets: the player's coins or gems have changed.
inline Static<Event<DATA_CURRENCY, int>> onCurrencyChange;

inline void RaiseCurrencyEvents(DATA_CURRENCY type, int delta) { onCurrencyChange->Raise(type, delta); }

// For the analytics
/// Coins, gems or boosters have changed, and why: the name of the report, and what it tells.
inline Static<Event<const std::string&, const CurrencyCause&, const AnalyticDatas&>> onBalanceReport;
/// A lasting trait of the player has a new value. The last one says whether the push service is to know it too.
inline Static<Event<const std::string&, const std::string&, bool>> onUserProperty;

inline Static<Event<BOOST_TYPE>> onBoosterUsed;
/// The server's save was taken over.
inline Static<Event<>> onSaveTaken;

/// A design table was read; its name is that of its file.
inline Static<Event<std::string_view, const ConfigTables&>> onTableRead;
/// All of them were.
inline Static<Event<>> onTablesRead;

}  // namespace DataManagerEvent
