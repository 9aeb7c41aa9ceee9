#include "backend/event/APIEventManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "engine/storage/Settings.h"
#include "framework/time/TimeUtils.h"
#include "map/rules/APIItemMapSupport.h"

namespace APIEventManager {

static std::string UpgradeKey(int rest_id) { return "ev_upgrade_" + std::to_string(rest_id); }

int GetTimeRemainingEvent() {
    DateTime end;
    if (!*eventModel || !DateTime::ParseExact(eventModel.Get()->time_to, "yyyy/MM/dd HH:mm:ss", end)) return 0;
    const double left = end - TimeUtils::StableServerTime();
    if (left > 0) return static_cast<int>(left);
    for (const int restaurant : APIItemMapSupport::ListIdMap()) Settings::Delete(UpgradeKey(restaurant));
    return 0;
}

void HighScoreSend(const ModelScoreEvent& model) {
    Ask(APIHighScoreEventAdd(model.res_id, CurrentId(), model.score), {});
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
