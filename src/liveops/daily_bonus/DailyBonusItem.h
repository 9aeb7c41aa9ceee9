#pragma once

#include <string>

#include "data/tables/GoalTables.h"
#include "engine/ui/Text.h"
#include "framework/ui/RewardItem.h"

/// A day of the calendar.
class DailyBonusItem final : public Component {
public:
    void Init(const DailyBonusData& dailyBonusData, bool isPast);

    // The picture and the number that stand for the gift
    static std::string PictureOf(const DailyBonusData& day);
    static std::string AmountOf(const DailyBonusData& day);

private:
    Child<Text> txtDays{this, "txtDays"};
    Child<RewardItem> reward{this, "reward"};
    Child<SceneObject> done{this, "done", Optional};
};
