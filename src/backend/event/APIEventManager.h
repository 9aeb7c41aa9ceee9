#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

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

/// A player's best run on the event's board.
struct DataItemEvent {
    int user_id = 0, score = 0, rank = 0;

    void Fields(auto& f) { f("user_id", user_id)("score", score)("rank", rank); }
};

/// What a run has brought.
struct ModelScoreEvent {
    int id_session = 0;  ///< the number of the run
    int event_id = 0, res_id = 0, score = 0;

    void Fields(auto& f) { f("id_session", id_session)("event_id", event_id)("res_id", res_id)("score", score); }
    bool IsSame(const ModelScoreEvent& other) const {
        return id_session == other.id_session && event_id == other.event_id && res_id == other.res_id;
    }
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
/// A run begins. It counts for the event of this moment, whatever comes before its end.
void BeginRun();
/// The run is over. If its event is as well, it doesn't count any more. What didn't get through is sent again later.
void HighScoreSend(int res_id, int score);
/// A page of the best runs in a restaurant, none after the last one.
void GetHighScoreGlobal(int res_id, int page, std::function<void(const std::vector<DataItemEvent>&)> onLoaded,
                        std::function<void()> onFail);
inline void SetUpUIBackMap() { isBackMap = true; }

/// Whether the player was told in this event that the restaurant isn't fully upgraded.
bool GetKeyRequireUpgrade(int rest_id);
void SetKeyRequireUpgrade(int rest_id);

}  // namespace APIEventManager
