#pragma once

#include <map>
#include <string>

#include "engine/base/Static.h"

/// What the player has reached in the event, in one restaurant.
struct ModelEventScoreMe {
    int best_score = 0, rank_best = 0;
};

/// The weekly event: an endless run in one of a few restaurants, for the most coins.
namespace APIEventManager {

/// By the restaurant's id, as text.
inline Static<std::map<std::string, ModelEventScoreMe>> dicScoreMe;
/// The player has left the run from the pause popup, and needs no reason why it is over.
inline Static<bool> isBackMap;
/// The run was started from the event's own goal popup, so the event opens again on the map.
inline Static<bool> isPlayEvent;

/// In seconds; 0 without an event.
inline int GetTimeRemainingEvent() { return 0; }

/// Whether the player was told already that the restaurant isn't fully upgraded.
bool GetKeyRequireUpgrade(int rest_id);
void SetKeyRequireUpgrade(int rest_id);

}  // namespace APIEventManager
