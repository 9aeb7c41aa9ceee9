#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "backend/event/EventRecords.h"
#include "engine/base/Event.h"
#include "engine/base/Static.h"

/// The weekly event, as the backend tells it.
namespace APIEventManager {

using Action = std::function<void()>;

/// None when there is none this week.
inline Static<std::optional<ModelEvent>> eventModel;
/// 0 for none.
inline int CurrentId() { return *eventModel ? eventModel.Get()->id : 0; }
/// How the player stands, by the restaurant's id as text. Restaurants without a run of the player are missing.
inline Static<std::map<std::string, ModelEventScoreMe>> dicScoreMe;
inline Static<Event<>> onScoreMe;  ///< it was asked for anew
/// The player has left the run from the pause popup, and needs no reason why it is over.
inline Static<bool> isBackMap;
/// The run was started from the event's own goal popup, so the event opens again on the map.
inline Static<bool> isPlayEvent;

/// Asks for this week's event and then for the player's standing. `onLoaded` runs when both are there, and otherwise
/// `onloadFail`: there is no event, or no answer.
void GetEventData(bool isShowLoading = false, Action onLoaded = {}, Action onloadFail = {});
void GetRankMe(Action onFinish = {}, Action onFail = {});
/// In seconds; 0 without an event. When it finds that the event is over, it takes away what was kept of it.
int GetTimeRemainingEvent();

/// A run begins. It counts for the event of this moment, whatever comes before its end.
void BeginRun();
/// The run is over. If its event is as well, it doesn't count any more. What didn't get through is sent again later.
void HighScoreSend(int res_id, int score);
/// What waits is sent now.
void SendWaiting();
inline void SetUpUIBackMap() { isBackMap = true; }

// A page of a board in one restaurant, counted from 0
using OnRows = std::function<void(const std::vector<DataItemEvent>&)>;
/// The best runs; empty after the last page.
void GetHighScoreGlobal(int res_id, int page, OnRows onLoaded, Action onFail);
// All coins together, of players and of teams. These fail after the last page.
void GetHighScoreTotalGlobal(int res_id, int page, OnRows onLoaded, Action onFail);
void GetHighScoreTeam(int res_id, int page, OnRows onLoaded, Action onFail);

/// What the ranks of a board get in that restaurant, once it was asked for.
inline Static<std::vector<ModelRewardEvent>> listEventReward;
void GetRewardEvent(int rank_type, int idRes, Action onloaded, Action onFail);

// What the game notes of the event, until it finds that it is over

/// The runs are numbered, so that one that is sent again is known.
void CountSession();
void ResetSession();
/// Whether the player was told today that the restaurant isn't fully upgraded.
bool GetKeyRequireUpgrade(int rest_id);
void SetKeyRequireUpgrade(int rest_id);
void ResetKeyRequireUpgrade();
/// The player enters a restaurant of the event: on a new day he is told again.
void CheckLastTimeEvent();
/// As if he had entered none yet.
void DeleteKeyTimeEvent();

}  // namespace APIEventManager
