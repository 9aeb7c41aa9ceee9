#pragma once

#include "engine/ui/Text.h"
#include "simulation/level/GameplayPopupBaseController.h"

/// Asks whether the player really gives the level up, which costs a heart unless lives are endless.
class LostHeartController final : public GameplayPopupBaseController {
public:
    /// The player stays.
    void OnClickBtnClose() override;

protected:
    void UpdateUI() override;

private:
    void OnPressed_OK();
    void ShowCost();

    ActionButton btnYes{this, "btnYes", &LostHeartController::OnClickBtnClose};
    ActionButton btnNo{this, "btnNo", &LostHeartController::OnPressed_OK};
    Child<SceneObject> lostLife{this, "lostLife"}, endlessLives{this, "endlessLives"};
    Child<Text> numberText{this, "numberText"}, txtMessage{this, "txtMessage"};
};
