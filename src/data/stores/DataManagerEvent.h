#pragma once

#include "engine/base/Event.h"
#include "engine/base/Static.h"

enum class DATA_CURRENCY { COINS, GEMS };

/// Tells top bars and booster widgets that the player's coins or gems have changed.
namespace DataManagerEvent {

inline Static<Event<DATA_CURRENCY, int>> onCurrencyChange;

inline void RaiseCurrencyEvents(DATA_CURRENCY type, int delta) { onCurrencyChange->Raise(type, delta); }

}  // namespace DataManagerEvent
