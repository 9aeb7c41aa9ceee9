#include "backend/event/APIEventManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/scores/ScoreQueue.h"
#include "engine/storage/Settings.h"
#include "framework/time/TimeUtils.h"
#include "map/rules/APIItemMapSupport.h"

namespace APIEventManager {

static constexpr const char* runCountKey = "ev_count_ses";
static std::string UpgradeKey(int rest_id) { return "ev_upgrade_" + std::to_string(rest_id); }

/// In seconds; none when its end isn't known.
static std::optional<double> TimeLeft(const std::optional<ModelEvent>& event) {
    DateTime end;
    if (!event || !DateTime::ParseExact(event->time_to, "yyyy/MM/dd HH:mm:ss", end)) return {};
    return end - TimeUtils::StableServerTime();
}

int GetTimeRemainingEvent() {
    const std::optional<double> left = TimeLeft(*eventModel);
    if (!left) return 0;
    if (*left > 0) return static_cast<int>(*left);
    Settings::SetInt(runCountKey, 0);
    for (const int restaurant : APIItemMapSupport::ListIdMap()) Settings::Delete(UpgradeKey(restaurant));
    return 0;
}

static Static<std::optional<ModelEvent>> runEvent;

void BeginRun() { runEvent = *eventModel; }

static constexpr ScoreQueue<ModelScoreEvent> notSent("ev_not_send", APIHighScoreEventMultiAdd,
                                                     [](std::vector<ModelScoreEvent>& waiting,
                                                        const ModelScoreEvent& run) { waiting.push_back(run); });

void HighScoreSend(int res_id, int score) {
    if (TimeLeft(*runEvent).value_or(0) < 1) return;
    const int number = Settings::GetInt(runCountKey, 1) + 1;
    Settings::SetInt(runCountKey, number);
    const ModelScoreEvent run{number, runEvent.Get()->id, res_id, score};
    Ask(APIHighScoreEventAdd(run.res_id, run.event_id, run.score), {}, [run](const APIFailure& failure) {
        if (!failure.IsRefused()) notSent.Keep(run);
    });
}

void GetHighScoreGlobal(int res_id, int page, std::function<void(const std::vector<DataItemEvent>&)> onLoaded,
                        std::function<void()> onFail) {
    Ask(APIGetHighScoreGlobalEvent(res_id, CurrentId(), page), std::move(onLoaded), [onFail](const APIFailure&) {
        Log::Warning("load fail");
        onFail();
    });
}

bool GetKeyRequireUpgrade(int rest_id) { return Settings::GetInt(UpgradeKey(rest_id)) > 0; }
void SetKeyRequireUpgrade(int rest_id) { Settings::SetInt(UpgradeKey(rest_id), 1); }

}  // namespace APIEventManager
