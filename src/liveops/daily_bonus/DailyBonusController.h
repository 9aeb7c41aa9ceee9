#pragma once

#include "engine/scene/Template.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/UIPopWindows.h"
#include "liveops/daily_bonus/DailyBonusItem.h"
#include "liveops/daily_bonus/DailyBonusManager.h"

/// The calendar of gifts. The only way out is to take that of today.
class DailyBonusController final : public UIPopWindows {
public:
    void OnShow() override;
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override { OnClickBtnClose(); }
    /// Takes the days from a packaged file of their own, in the place of the table's. The game has none.
    void LoadConfig();

private:
    void Init();
    void OnClickBtnClaim();
    void Celebrate(const DailyBonusData& today);
    /// None when there are fewer days.
    const DailyBonusData* DayOf(int day) const;

    Child<Template> dailyBonusItem{this, "dailyBonusItem"}, dailyBonusToday{this, "dailyBonusToday"};
    Child<SceneObject> dailyItemParent{this, "dailyItemParent"}, effectParent{this, "effectParent"};
    Child<RewardItem> imgReward{this, "imgReward"};
    ActionButton btnClaim{this, "btnClaim", &DailyBonusController::OnClickBtnClaim};

    std::vector<DailyBonusData> dailyBonusCfg;
    DailyBonusManager::Due shown;
    bool isClaimed = false;
};
