/*
 * Holds the weekly event and the player's standing in shared statics, sends the scores of runs and
 * loads boards and rewards. GetEventData fills eventModel and then has GetRankMe fill dicScoreMe;
 * the boards and rewards ask with CurrentId(), which is 0 until an event is there. A run keeps its
 * own copy of the event from BeginRun to HighScoreSend. Notes in Settings last until
 * GetTimeRemainingEvent finds the event over.
 */
#include "backend/event/APIEventManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/APIText.h"
#include "backend/client/Ask.h"
#include "backend/scores/ScoreQueue.h"
#include "data/tables/APIItemMapSupport.h"
#include "devtools/debug/DebugGo.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/LoadIndicator.h"

namespace APIEventManager {

// What is kept of the event

static constexpr const char* runCountKey = "ev_count_ses";
static std::string UpgradeKey(int rest_id) { return "ev_upgrade_" + std::to_string(rest_id); }
// The event's id is part of the key, so another event starts without a noted day.
static std::string DayKey() { return "last_time_event_" + std::to_string(CurrentId()); }

// With nothing stored the first run gets number 2; after ResetSession, which stores 0, it gets 1.
void CountSession() { Settings::SetInt(runCountKey, Settings::GetInt(runCountKey, 1) + 1); }
void ResetSession() { Settings::SetInt(runCountKey, 0); }
void DeleteKeyTimeEvent() { Settings::Delete(DayKey()); }
void ResetKeyRequireUpgrade() {
    for (const int restaurant : APIItemMapSupport::ListIdMap()) Settings::Delete(UpgradeKey(restaurant));
}

bool GetKeyRequireUpgrade(int rest_id) { return Settings::GetInt(UpgradeKey(rest_id)) > 0; }
void SetKeyRequireUpgrade(int rest_id) { Settings::SetInt(UpgradeKey(rest_id), 1); }

void CheckLastTimeEvent() {
    if (!*eventModel) return;
    const std::string last = Settings::GetString(DayKey());
    const DateTime now = Clock::Now();
    // On the same day the noted time stays as it is and the upgrade marks are kept.
    if (!last.empty() && !DateTimeUtils::IsOtherDay(DateTimeUtils::ReadSaved(last), now)) return;
    Settings::SetString(DayKey(), DateTimeUtils::ToStringFormatExact(now));
    if (!last.empty()) ResetKeyRequireUpgrade();
}

/// In seconds; none when its end isn't known.
static std::optional<double> TimeLeft(const std::optional<ModelEvent>& event) {
    DateTime end;
    if (!event || !DateTime::ParseExact(event->time_to, "yyyy/MM/dd HH:mm:ss", end)) return {};
    return end - TimeUtils::StableServerTime();
}

int GetTimeRemainingEvent() {
    const std::optional<double> left = TimeLeft(*eventModel);
    if (!left) return 0;
    // Cut to whole seconds: 0.4 seconds left gives 0 too, but the notes are only cleared once
    // nothing is left.
    if (*left > 0) return static_cast<int>(*left);
    ResetSession();
    // Works because eventModel is still set, as the key is built from its id.
    DeleteKeyTimeEvent();
    ResetKeyRequireUpgrade();
    return 0;
}

// The event itself

void GetEventData(bool isShowLoading, Action onLoaded, Action onloadFail) {
    if (isShowLoading) UIUtils::ShowLoadIndicator(2);
    const auto hide = [isShowLoading] {
        if (isShowLoading) UIUtils::HideLoadIndicator();
    };
    Ask(
        APIGetEvent(),
        [hide, onLoaded, onloadFail](const ModelEvent& reply) {
            // The indicator goes with the first answer; the standing is then loaded without it.
            hide();
            ModelEvent event = reply;
            event.ParseListRest();
            event.GetBestPlayer();
            event.GetTotalScoreRestaurant();
            // Id 0 or a negative first place counts as no event, and drops one held before. It
            // must be set before GetRankMe, which asks with its id.
            eventModel = event.id == 0 || event.FirstPlace() < 0 ? std::nullopt : std::optional(std::move(event));
            *eventModel ? GetRankMe(onLoaded, onloadFail) : Korvane::Utilities::SafeCall(onloadFail);
        },
        [hide, onloadFail](const APIFailure&) {
            // Without a good answer eventModel stays as it was.
            hide();
            Korvane::Utilities::SafeCall(onloadFail);
        });
}

void GetRankMe(Action onFinish, Action onFail) {
    const auto take = [onFinish](const std::map<std::string, APIText<ModelEventScoreMe>>& standing) {
        // Cleared only when a good answer is there, so a failed request leaves the old standing
        // and raises nothing.
        dicScoreMe->clear();
        for (const auto& [restaurant, score] : standing)
            if (score.record) (*dicScoreMe)[restaurant] = *score.record;
        onScoreMe->Raise();
        Korvane::Utilities::SafeCall(onFinish);
    };
    Ask(APIEventRankGetMe(CurrentId()), take, [onFail](const APIFailure&) { Korvane::Utilities::SafeCall(onFail); });
}

// Runs

static Static<std::optional<ModelEvent>> runEvent;

// A copy, so that a new eventModel arriving during the run doesn't change which event the score
// goes to.
void BeginRun() { runEvent = *eventModel; }

static constexpr ScoreQueue<ModelScoreEvent> notSent("HighScoreEvent", "ev_not_send", APIHighScoreEventMultiAdd,
                                                     [](std::vector<ModelScoreEvent>& waiting,
                                                        const ModelScoreEvent& run) { waiting.push_back(run); });

void HighScoreSend(int res_id, int score) {
    // With no event or an unreadable end the time left counts as 0, so past this line runEvent
    // holds an event.
    if (TimeLeft(*runEvent).value_or(0) < 1 || DebugGo::IsInstanced()) return;
    // Counted before the number is read, so that this run carries a new one.
    CountSession();
    const ModelScoreEvent run{Settings::GetInt(runCountKey), runEvent.Get()->id, res_id, score};
    notSent.Send(run, APIHighScoreEventAdd(run.res_id, run.event_id, run.score, run.id_session));
}

void SendWaiting() { notSent.SendWaiting(); }

// Boards

void GetHighScoreGlobal(int res_id, int page, OnRows onLoaded, Action onFail) {
    // An empty page goes to onLoaded here, unlike in GetFilledPage.
    Ask(APIGetHighScoreGlobalEvent(res_id, CurrentId(), page), std::move(onLoaded), [onFail](const APIFailure&) {
        Log::Warning("load fail");
        onFail();
    });
}

static void GetFilledPage(const APIQuestion<std::vector<DataItemEvent>>& question, const OnRows& onLoaded,
                          const Action& onFail) {
    // A reply without data leaves rows empty as well, so it ends in onFail like a refusal, and
    // onLoaded gets at least one row.
    Ask(
        question, [onLoaded, onFail](const auto& rows) { rows.empty() ? onFail() : onLoaded(rows); },
        [onFail](const APIFailure&) { onFail(); });
}

void GetHighScoreTotalGlobal(int res_id, int page, OnRows onLoaded, Action onFail) {
    GetFilledPage(APIGetHighScoreTotalGlobalEvent(res_id, CurrentId(), page), onLoaded, onFail);
}
void GetHighScoreTeam(int res_id, int page, OnRows onLoaded, Action onFail) {
    GetFilledPage(APIGetHighScoreTeamEvent(res_id, CurrentId(), page), onLoaded, onFail);
}

void GetRewardEvent(int rank_type, int idRes, Action onloaded, Action onFail) {
    // The operation wants the restaurant first and the rank type last, the reverse of this method;
    // all are ints, so a mix-up would still compile.
    Ask(
        APIEventGetReward(idRes, CurrentId(), rank_type),
        [onloaded](const std::vector<ModelRewardEvent>& rewards) {
            // One list serves all restaurants and rank types, and the last answer wins. It is
            // filled before onloaded, which can read it at once; a failure leaves the earlier
            // list.
            listEventReward = rewards;
            onloaded();
        },
        [onFail](const APIFailure&) { onFail(); });
}

}  // namespace APIEventManager
