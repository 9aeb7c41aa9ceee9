#include "liveops/daily_tasks/UIAlertDailyTask.h"

#include "data/stores/DataManager.h"
#include "liveops/achievements/UIAchievement.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

ENGINE_COMPONENT(UIAlertDailyTask);

void UIAlertDailyTask::OnSetUI() {
    if (!DailyTaskManager::IsShowAlertPopup()) return;
    const DailyModel& task = DailyTaskSupport::ListRecomentDailyTask->front();
    DataManager::GetDataModel().dailyTask.SetRecoment(task.idDaily, 1);
    txtContent->SetTerm("DailyTask/title_" + std::to_string(task.idDaily), {{"GOAL", std::to_string(task.goal)}});
}

void UIAlertDailyTask::SetAllTold() { DailyTaskManager::SetRecomentForList(); }

void UIAlertDailyTask::OpenClaims() { UIAchievement::Open(TabAchievementOpen::TabDaily); }
