#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Static.h"

/// An endless run in one of a few restaurants, for the most coins of a week.
struct ModelEvent {
    int id = 0;
    std::string time_to;  ///< its end by the server's clock, "yyyy/MM/dd HH:mm:ss"
};

/// What the player has reached in the event, in one restaurant.
struct ModelEventScoreMe {
    int best_score = 0, rank_best = 0;
};

/// What a run has brought.
struct ModelScoreEvent {
    int res_id = 0, score = 0;
};

/// The weekly event, as the backend tells it.
namespace APIEventManager {

/// None when there is none this week.
inline Static<std::optional<ModelEvent>> eventModel;
/// 0 for none.
inline int CurrentId() { return *eventModel ? eventModel.Get()->id : 0; }
/// By the restaurant's id, as text.
inline Static<std::map<std::string, ModelEventScoreMe>> dicScoreMe;
/// The player has left the run from the pause popup, and needs no reason why it is over.
inline Static<bool> isBackMap;
/// The run was started from the event's own goal popup, so the event opens again on the map.
inline Static<bool> isPlayEvent;

/// In seconds; 0 without an event.
int GetTimeRemainingEvent();
void HighScoreSend(const ModelScoreEvent& model);
inline void SetUpUIBackMap() { isBackMap = true; }

/// Whether the player was told in this event that the restaurant isn't fully upgraded.
bool GetKeyRequireUpgrade(int rest_id);
void SetKeyRequireUpgrade(int rest_id);

}  // namespace APIEventManager
