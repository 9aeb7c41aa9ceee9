/*
 * Orders the achievements for their screen and works out what the player should hear of.
 * SortListAchievement copies the table, picks idRecoment on the way and raises onClaims at the
 * end; the alert reads idRecoment and marks the step as told. Claims are worked out from the save
 * at each call, so they hold even when the order is old.
 */
#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Unlocks.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/AchievementProgress.h"
#include "liveops/achievements/AchievementSupport.h"
#include "liveops/daily_tasks/DailyTaskManager.h"

// What of the achievements can be claimed, and how the player learns of it.

namespace AchievementManager {

static Static<std::vector<AchievementModel>> sorted;

static bool CanClaim(const AchievementModel& achievement) { return AchievementProgress::Of(achievement).IsReached(); }

const std::vector<AchievementModel>& ListAchievement() {
    // Until the first sort the table's own order serves.
    return sorted->empty() ? GameConfigManager::Instance()->tableAchievement.datas : *sorted;
}

void SortListAchievement() {
    sorted = GameConfigManager::Instance()->tableAchievement.datas;
    idRecoment = -1;
    for (AchievementModel& row : *sorted) {
        const AchievementProgress progress = AchievementProgress::Of(row);
        // Finished rows get -1 and sink below untouched ones at 0. Shares aren't capped: 30 of 10
        // gives 3 and stands before 10 of 10.
        row.percentDone = progress.IsFinished() ? -1 : progress.Share();
        const int told = DataManager::GetDataModel().achievement.records.Get(row.idAchi)->Recoment;
        // With step 2 reached and a mark of 2, the row qualifies; telling stores 3, which silences
        // it until step 3. Of several, the last in the table wins.
        if (progress.IsReached() && progress.step >= told) idRecoment = row.idAchi;
    }
    std::ranges::stable_sort(*sorted, std::greater(), &AchievementModel::percentDone);
    CheckShowIconNoti();
}

bool AchievementHasClaim() { return std::ranges::any_of(ListAchievement(), CanClaim); }

bool IsUnlocked() { return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.unlockAchi); }
bool IsShowAlertPopup() { return IsUnlocked() && idRecoment != -1; }

void CheckShowIconNoti() { onClaims->Raise(DailyTaskManager::DailyTaskHasClaim() || AchievementHasClaim()); }

void CheckToShowPopupAchievement() {
    // The daily tab opens when both have claims, and also when neither has.
    const bool isAchievement = !DailyTaskManager::DailyTaskHasClaim() && AchievementHasClaim();
    AchievementSupport::OpenTab(isAchievement ? TabAchievementOpen::TabAchievement : TabAchievementOpen::TabDaily);
}

void SetRecomentAchievement(const AchievementModel& achievement) {
    DataManager::GetDataModel().achievement.SetRecoment(achievement.idAchi,
                                                        AchievementProgress::Of(achievement).step + 1);
}

void SetRecomentForList() {
    for (const AchievementModel& row : ListAchievement())
        if (CanClaim(row)) SetRecomentAchievement(row);
}

}  // namespace AchievementManager
