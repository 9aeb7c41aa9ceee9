#pragma once

#include "data/tables/TableIngredientMap.h"
#include "engine/base/Static.h"

/// What is known of the level that the map has opened last.
namespace APILevelSupport {

/// All its stages were won before it began.
inline Static<bool> IsReplayLevel{false};
/// The player's best score there, as the server told it.
inline Static<int> lastLevelPlayedScore{0};
inline Static<TableIngredientMap> ListIngredient;

}  // namespace APILevelSupport
