/*
 * Shows today's tasks as rows, with the progress towards the box above them. Opening the screen
 * checks the day first, since the rows are built from the list which that check fills. A claim
 * goes from the row to DailyTaskManager, and then both row and progress are read anew from the
 * store.
 */
#include "liveops/daily_tasks/ScrollDailyTask.h"

#include "data/stores/DataManager.h"
#include "framework/ui/Rows.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

ENGINE_COMPONENT(ScrollDailyTask);
ENGINE_COMPONENT(DailyTaskItem);

void ScrollDailyTask::OnEnable() {
    DailyTaskSupport::CheckResetNewDay();
    ReloadAllItem();
}

void ScrollDailyTask::ReloadAllItem() {
    SetUIProcess();
    ShowRows<DailyTaskItem>(*scrollDailyTask, "DailyTaskItem", *DailyTaskSupport::ListDailyTask,
                            [](auto& row, const DailyModel& task, int) { row.InitData(task); });
}

void ScrollDailyTask::SetUIProcess() {
    constexpr int days = DailyTaskManager::DaysToBox;
    // The count can exceed seven while no box is configured, so it is capped for display.
    const int done = std::min(DailyTaskManager::FullDays(), days);
    // Three days give about 0.42 and all seven give 0.99, just short of a full bar.
    imgProcess->SetValue(static_cast<float>(done) / days - 0.01f);
    txtProcess->SetText(std::to_string(done) + "/" + std::to_string(days));
}

void DailyTaskItem::InitData(const DailyModel& task) {
    // The row keeps a copy, because the list may be drawn anew while the row still exists.
    modelItem = task;
    row->btnClaim->Clicked.Set(this, &DailyTaskItem::OnClickButtonClaim);
    SetDataItem();
}

void DailyTaskItem::SetDataItem() {
    const auto record = DataManager::GetDataModel().dailyTask.records.Get(modelItem.idDaily);
    txtContent->SetTerm("DailyTask/title_" + std::to_string(modelItem.idDaily),
                        {{"GOAL", std::to_string(modelItem.goal)}});
    if (record->IsClaim != 0)
        row->ShowCompleted();
    else
        row->ShowProgress(record->Score, modelItem.goal, DailyTaskSupport::RewardsOf(modelItem));
}

void DailyTaskItem::OnClickButtonClaim() {
    if (!DailyTaskManager::ClickClaimEvent(modelItem)) return;
    row->ShowPaid();
    SetDataItem();
    // This claim may have completed the day or opened the box, so the progress is refreshed too.
    ScrollDailyTask::Instance()->SetUIProcess();
}
