/*
 * Builds the daily checklist and keeps it up to date. OnShow makes an item for each task that
 * HappinessManager gives for today. An item that was claimed calls OnClaimed, which updates the
 * whole list, because the special task depends on the others.
 */
#include "map/happiness/HappinessController.h"

#include <algorithm>

#include "content/audio/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/time/Tween.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/ui/UITools.h"
#include "liveops/achievements/AchievementManager.h"
#include "map/happiness/HappinessManager.h"
#include "map/screen/MapController.h"

ENGINE_COMPONENT(HappinessController);

void HappinessController::OnShow() {
    UIPopWindows::OnShow();
    onHideCallBack = MapController::ShowNext;
    UIUtils::Destroy(happinessParent);
    listHappinessItem.clear();
    objConfetti->SetActive(false);
    const std::vector<HappinessData> tasks = HappinessManager::Instance().TodaysTasks();
    if (tasks.empty()) return Log::Error("happinessDatas null");
    for (const HappinessData& task : tasks) {
        const bool isSpecial = task.type == HappinessType::Special;
        const auto item = (isSpecial ? happinessSpecial : happinessItem)->Make(happinessParent)->Get<HappinessItem>();
        item->Init(this, task);
        listHappinessItem.push_back(item);
    }
    // This needs its own pass: the special item asks ClaimedAllHappiness, which walks the list and
    // would otherwise judge by the items made so far.
    for (const Ref<HappinessItem>& item : listHappinessItem) item->UpdateState();
    GameAnalyticManager::TrackEvent("happiness_open", {{"list_ids", HappinessManager::ListIds()}});
}

bool HappinessController::ClaimedAllHappiness() const {
    // The special task is passed over, or it would wait for itself. An empty list counts as all
    // claimed.
    return std::ranges::all_of(listHappinessItem, [](const Ref<HappinessItem>& item) {
        return item->IsSpecial() || HappinessManager::IsClaimed(item->Task().id);
    });
}

void HappinessController::OnClaimed(const HappinessItem& item) {
    for (const Ref<HappinessItem>& each : listHappinessItem) each->UpdateState();
    objConfetti->SetActive(true);
    AudioManager::PlayMusicNormal(TypeAudio::Achievement_Alert);
    Delay(this, 3, [this] { objConfetti->SetActive(false); }).Real();
    // The special task is tracked twice: here as the whole list, and below under its own id.
    if (item.IsSpecial()) {
        AchievementManager::CountFinishAllHappiness();
        GameAnalyticManager::TrackEvent("happiness_claim_all", {{"list_ids", HappinessManager::ListIds()}});
    }
    GameAnalyticManager::TrackEvent("happiness_claim_id", {{"id", item.Task().id}});
}
