/*
 * Tells of the first task on the list of those that are done but not yet told. Being told is
 * recorded in the store alone, so the list changes only when DailyTaskManager builds it again.
 */
#include "liveops/daily_tasks/UIAlertDailyTask.h"

#include "data/stores/DataManager.h"
#include "liveops/achievements/UIAchievement.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

ENGINE_COMPONENT(UIAlertDailyTask);

static const DailyModel* Shown() {
    return DailyTaskManager::IsShowAlertPopup() ? &DailyTaskSupport::ListRecomentDailyTask->front() : nullptr;
}

void UIAlertDailyTask::OnSetUI() {
    if (const DailyModel* task = Shown())
        txtContent->SetTerm("DailyTask/title_" + std::to_string(task->idDaily), {{"GOAL", std::to_string(task->goal)}});
}

void UIAlertDailyTask::SetTold() {
    // With this mark CheckRecomentDailyTask passes the task over next time, so it is told once.
    if (const DailyModel* task = Shown()) DataManager::GetDataModel().dailyTask.SetRecoment(task->idDaily, 1);
}

void UIAlertDailyTask::SetAllTold() { DailyTaskManager::SetRecomentForList(); }

void UIAlertDailyTask::OpenClaims() { UIAchievement::Open(TabAchievementOpen::TabDaily); }
