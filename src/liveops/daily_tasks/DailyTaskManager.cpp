#include "liveops/daily_tasks/DailyTaskManager.h"

#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/time/Clock.h"
#include "framework/time/DateTimeUtils.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

namespace DailyTaskManager {

using DailyTaskSupport::ListDailyTask, DailyTaskSupport::ListRecomentDailyTask;

static DataDailyTask& Store() { return DataManager::GetDataModel().dailyTask; }
static ModelDailyTaskData DataOf(const DailyModel& task) { return *Store().records.Get(task.idDaily); }

/// None when nothing of today counts that.
static const DailyModel* TaskOf(DailyCounter counter) {
    const DailyTaskCounter* row = FirstWhere(DailyTaskCounters, &DailyTaskCounter::counter, counter);
    return FirstWhere(*ListDailyTask, [row](const DailyModel& task) { return row->Serves(task.idDaily); });
}

void Count(DailyCounter counter, int amount) {
    if (const DailyModel* task = TaskOf(counter)) Store().AddScore(task->idDaily, amount);
}

void ResetScoreWinArrow() {
    const DailyModel* task = TaskOf(DailyCounter::WinInARow);
    if (task && !IsReached(*task)) Store().SetScore(task->idDaily, 0);
}

bool IsReached(const DailyModel& task) { return DataOf(task).Score >= task.goal; }
bool CanClaim(const DailyModel& task) { return IsReached(task) && DataOf(task).IsClaim == 0; }

bool ClickClaimEvent() {
    const int claims = Store().GetInt("ccd") + 1;
    Store().SetInt("ccd", claims);
    if (claims != 3) return false;
    Store().SetInt("cad", Store().GetInt("cad") + 1);
    Store().SetString("dcd", DateTimeUtils::ToStringFormatExact(Clock::Now()));
    return true;
}

bool DailyTaskHasClaim() { return std::ranges::any_of(*ListDailyTask, CanClaim); }

void CheckRecomentDailyTask() {
    ListRecomentDailyTask->clear();
    for (const DailyModel& task : *ListDailyTask)
        if (IsReached(task) && DataOf(task).Recoment <= 0) ListRecomentDailyTask->push_back(task);
    AchievementManager::CheckShowIconNoti();
}

bool IsShowAlertPopup() { return !ListRecomentDailyTask->empty(); }

void SetRecomentForList() {
    for (const DailyModel& task : *ListRecomentDailyTask) Store().SetRecoment(task.idDaily, 1);
}

}  // namespace DailyTaskManager
