#pragma once

#include "engine/scene/Template.h"
#include "framework/ui/UIPopWindows.h"
#include "level_ui/rewards/RewardItem.h"
#include "liveops/daily_bonus/DailyBonusItem.h"
#include "liveops/daily_bonus/DailyBonusManager.h"

/// The calendar of gifts. The only way out is to take that of today.
class DailyBonusController final : public UIPopWindows {
public:
    void OnShow() override;
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override { OnClickBtnClose(); }

protected:
    void InitBtnEvents() override { btnClaim->Clicked.Set(this, &DailyBonusController::OnClickBtnClaim); }

private:
    void Init();
    void OnClickBtnClaim();
    void Celebrate(const DailyBonusData& today);

    Child<Template> dailyBonusItem{this, "dailyBonusItem"}, dailyBonusToday{this, "dailyBonusToday"};
    Child<SceneObject> dailyItemParent{this, "dailyItemParent"}, effectParent{this, "effectParent"};
    Child<RewardItem> imgReward{this, "imgReward"};
    Child<Button> btnClaim{this, "btnClaim"};

    DailyBonusManager::Due shown;
    bool isClaimed = false;
};
