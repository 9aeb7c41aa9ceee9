#include "liveops/daily_tasks/ScrollDailyTask.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Rows.h"
#include "liveops/daily_tasks/DailyTaskManager.h"
#include "liveops/daily_tasks/DailyTaskSupport.h"

ENGINE_COMPONENT(ScrollDailyTask);
ENGINE_COMPONENT(DailyTaskItem);

static DataDailyTask& Store() { return DataManager::GetDataModel().dailyTask; }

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
    const int done = std::min(Store().GetInt("cad"), days);
    imgProcess->SetValue(static_cast<float>(done) / days - 0.01f);
    txtProcess->SetText(std::to_string(done) + "/" + std::to_string(days));
}

void ScrollDailyTask::CountDay() {
    SetUIProcess();
    if (Store().GetInt("cad") >= DailyTaskManager::DaysToBox) CreateBoxReward();
}

void ScrollDailyTask::CreateBoxReward() {
    const GameRewards& box = GameConfigManager::Instance()->tableDailyTask.RewardBox;
    if (box.config.empty()) return;
    UIUtils::CreateGiftBox(
        box, {.initCb =
                  [this] {
                      Store().SetInt("cad", 0);
                      SetUIProcess();
                  },
              .autoPlay = true,
              .addImmediately = true,
              .cause = {.reason = EVENT_NAME::DAILY_GOAL_7_DAYS, .location = CURRENCY_CHANGE_LOCATION::MAP}});
}

void DailyTaskItem::InitData(const DailyModel& task) {
    modelItem = task;
    row->btnClaim->Clicked.Set(this, &DailyTaskItem::OnClickButtonClaim);
    SetDataItem();
}

void DailyTaskItem::SetDataItem() {
    const auto record = Store().records.Get(modelItem.idDaily);
    txtContent->SetTerm("DailyTask/title_" + std::to_string(modelItem.idDaily),
                        {{"GOAL", std::to_string(modelItem.goal)}});
    if (record->IsClaim != 0)
        row->ShowCompleted();
    else
        row->ShowProgress(record->Score, modelItem.goal, DailyTaskSupport::RewardsOf(modelItem));
}

void DailyTaskItem::OnClickButtonClaim() {
    if (!DailyTaskManager::CanClaim(modelItem)) return;
    Store().SetClaim(modelItem.idDaily, 1);
    const bool isDayDone = DailyTaskManager::ClickClaimEvent();
    row->Pay(DailyTaskSupport::RewardsOf(modelItem), {.reason = EVENT_NAME::DAILY_GOAL, .detail = modelItem.content});
    SetDataItem();
    if (isDayDone) ScrollDailyTask::Instance()->CountDay();
}
