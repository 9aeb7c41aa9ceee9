#pragma once

#include "data/tables/GoalTables.h"
#include "engine/scene/Singleton.h"
#include "engine/ui/LoopList.h"
#include "level_ui/rewards/ClaimRow.h"

/// The tasks of the day, and the way to the box that waits at the end of seven such days.
class ScrollDailyTask final : public Singleton<ScrollDailyTask> {
public:
    void OnEnable() override;
    /// There are other tasks.
    void ReloadAllItem();
    /// The days until the box.
    void SetUIProcess();

private:
    Child<LoopList> scrollDailyTask{this, "scrollDailyTask"};
    Child<Slider> imgProcess{this, "imgProcess"};
    Child<Text> txtProcess{this, "imgProcess/label"};
};

/// One of them.
class DailyTaskItem final : public Component {
public:
    void InitData(const DailyModel& task);

private:
    void SetDataItem();
    void OnClickButtonClaim();

    Child<ClaimRow> row{this, "."};
    Child<Text> txtContent{this, "txtContent"};
    DailyModel modelItem;
};
