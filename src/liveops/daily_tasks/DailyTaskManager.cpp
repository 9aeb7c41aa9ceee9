/*
 * Game events enter through Count, which adds to the stored score of the task of today that has
 * this counter. A claim compares that score with the goal, marks and pays the task, and moves the
 * player towards the box. Scores and claims lie in the dailyTask store, while the tasks come from
 * the list that DailyTaskSupport fills; until it has done so, counting has no effect.
 */
#include "liveops/daily_tasks/DailyTaskManager.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Rewards.h"
#include "framework/ui/GiftBox.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

namespace DailyTaskManager {

using DailyTaskSupport::ListDailyTask, DailyTaskSupport::ListRecomentDailyTask;

static DataDailyTask& Store() { return DataManager::GetDataModel().dailyTask; }
static ModelDailyTaskData DataOf(const DailyModel& task) { return *Store().records.Get(task.idDaily); }

/// None when nothing of today counts that.
static const DailyModel* TaskOf(DailyCounter counter) {
    // The row is used without a check, so a new DailyCounter needs its row in DailyTaskCounters.
    const DailyTaskCounter* row = FirstWhere(DailyTaskCounters, &DailyTaskCounter::counter, counter);
    return FirstWhere(*ListDailyTask, [row](const DailyModel& task) { return row->Serves(task.idDaily); });
}

void Count(DailyCounter counter, int amount) {
    if (const DailyModel* task = TaskOf(counter)) Store().AddScore(task->idDaily, amount);
}

void ResetScoreWinArrow() {
    const DailyModel* task = TaskOf(DailyCounter::WinInARow);
    // With a goal of 3, a loss after two wins sets the score to 0, while a loss after three leaves
    // the reward to be claimed.
    if (task && !IsReached(*task)) Store().SetScore(task->idDaily, 0);
}

bool IsReached(const DailyModel& task) { return DataOf(task).Score >= task.goal; }
bool CanClaim(const DailyModel& task) { return IsReached(task) && DataOf(task).IsClaim == 0; }

int FullDays() { return Store().FullDays(); }

static void OpenBox() {
    const GameRewards& box = GameConfigManager::Instance()->tableDailyTask.RewardBox;
    // Without a configured box the count of full days isn't reset and goes on past seven.
    if (box.config.empty()) return;
    UIUtils::CreateGiftBox(
        box, {.initCb = [] { Store().SetFullDays(0); },
              .autoPlay = true,
              .addImmediately = true,
              .cause = {.reason = EVENT_NAME::DAILY_GOAL_7_DAYS, .location = CURRENCY_CHANGE_LOCATION::MAP}});
}

static void CountClaim() {
    Store().SetClaimsToday(Store().ClaimsToday() + 1);
    // Only the claim that brings the count to exactly three makes the day a full one, so no day is
    // counted twice.
    if (Store().ClaimsToday() != DailyTaskSupport::TasksOfADay) return;
    Store().SetFullDays(FullDays() + 1);
    // ResetOldScore measures from this time whether the row of full days was broken.
    Store().SetLastFullDay(DateTimeUtils::ToStringFormatExact(Clock::Now()));
    if (FullDays() >= DaysToBox) OpenBox();
}

bool ClickClaimEvent(const DailyModel& task) {
    if (!CanClaim(task)) return false;
    // The mark is set before the payment, so another call for the same task already fails in
    // CanClaim.
    Store().SetClaim(task.idDaily, 1);
    GameUtils::SaveGameRewards(DailyTaskSupport::RewardsOf(task), true,
                               {.reason = EVENT_NAME::DAILY_GOAL, .detail = task.content});
    CountClaim();
    return true;
}

// Whoever is led to the tasks after midnight finds new ones.

bool DailyTaskHasClaim() { return !DailyTaskSupport::IsDayOver() && std::ranges::any_of(*ListDailyTask, CanClaim); }

void CheckRecomentDailyTask() {
    ListRecomentDailyTask->clear();
    // Once the day is over the list stays empty, and no alert tells of yesterday's tasks.
    if (!DailyTaskSupport::IsDayOver())
        std::ranges::copy_if(*ListDailyTask, std::back_inserter(*ListRecomentDailyTask),
                             [](const DailyModel& task) { return CanClaim(task) && DataOf(task).Recoment <= 0; });
    AchievementManager::CheckShowIconNoti();
}

bool IsShowAlertPopup() { return AchievementManager::IsUnlocked() && !ListRecomentDailyTask->empty(); }

void SetRecomentForList() {
    // This marks only the records; the list keeps its tasks until CheckRecomentDailyTask builds it
    // again.
    for (const DailyModel& task : *ListRecomentDailyTask) Store().SetRecoment(task.idDaily, 1);
}

}  // namespace DailyTaskManager
