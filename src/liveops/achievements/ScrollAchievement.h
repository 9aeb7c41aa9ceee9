#pragma once

#include "data/tables/GoalTables.h"
#include "engine/ui/LoopList.h"
#include "level_ui/rewards/ClaimRow.h"

/// The achievements, in the order in which they stood when the screen was opened.
class ScrollAchievement final : public Component {
public:
    void OnEnable() override;

private:
    Child<LoopList> scrollAchievement{this, "scrollAchievement"};
};

/// One of them: its next step, and a star for each that was claimed.
class AchievementItem final : public Component {
public:
    void InitData(const AchievementModel& achievement);

private:
    void SetDataItem();
    void OnClickButtonClaim();

    Child<ClaimRow> row{this, "."};
    Child<Text> txtAchiName{this, "txtAchiName"}, txtContent{this, "txtContent"};
    Children<SceneObject> iconStarYellow{this, "stars"};
    AchievementModel modelItem;
};
