#pragma once

#include "data/analytics/CurrencyCause.h"
#include "data/tables/GameRewards.h"
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/ui/RewardItem.h"

/// The part that all rows of goals have in common: how far the player is, what the goal pays, and the button that takes
/// it. Of the rewards the first two are shown.
class ClaimRow final : public Component {
public:
    Child<Button> btnClaim{this, "btnClaim"};

    /// It can be claimed once that much is done.
    void ShowProgress(int done, int needed, const GameRewards& rewards);
    void ShowCompleted();
    /// What it showed rises from the row. Shown anew is the row by its owner.
    void ShowPaid();

private:
    void SetCompleted(bool on);

    Child<SceneObject> groupReward{this, "groupReward"};
    Child<SceneObject> txtComplete{this, "txtComplete"}, bgComplete{this, "bgComplete"};
    Child<Slider> imgProcess{this, "imgProcess"};
    Child<Text> txtProcess{this, "imgProcess/label"};
    Child<Template> rewardCell{this, "rewardCell"};
};
