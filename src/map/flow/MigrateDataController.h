#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Welcomes players of the former version: what they had there, and what they get for it.
class MigrateDataController final : public UIPopWindows {
public:
    /// There is no way past the present.
    void OnClickBtnOutSide() override {}

protected:
    void UpdateUI() override;

private:
    void ShowPage(int page);
    void OnClickBtnClaim();

    Child<Text> txtGemSaved{this, "txtGemSaved"}, txtGemRewards{this, "txtGemRewards"};
    Child<SceneObject> savedReward{this, "savedReward"}, newReward{this, "newReward"};
    Child<Template> rewardItem{this, "rewardItem"};
    ActionButton btnClaim{this, "btnClaim", [this] { CloseAfter([this] { OnClickBtnClaim(); }); }};
    ActionButton btnNext{this, "btnNext", [this] { ShowPage(2); }};
    ActionButton btnBack{this, "btnBack", [this] { ShowPage(1); }};
    Child<SceneObject> txtContent1{this, "txtContent1"}, txtContent2{this, "txtContent2"};
};
