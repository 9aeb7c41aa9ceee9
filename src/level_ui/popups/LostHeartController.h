#pragma once

#include "engine/ui/Text.h"
#include "simulation/level/GameplayPopupBaseController.h"

/// Asks whether the player really gives the level up, which costs a heart.
class LostHeartController final : public GameplayPopupBaseController {
public:
    /// The player stays.
    void OnClickBtnClose() override;

protected:
    void UpdateUI() override;

private:
    void OnPressed_OK();

    ActionButton btnYes{this, "btnYes", &LostHeartController::OnClickBtnClose};
    ActionButton btnNo{this, "btnNo", &LostHeartController::OnPressed_OK};
    Child<Text> numberText{this, "numberText"};
};
