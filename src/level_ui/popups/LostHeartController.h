#pragma once

#include "engine/ui/Text.h"
#include "level_ui/popups/GameplayPopupBaseController.h"

/// Asks whether the player really gives the level up, which costs a heart.
class LostHeartController final : public GameplayPopupBaseController {
public:
    /// The player stays.
    void OnClickBtnClose() override;

protected:
    void InitBtnEvents() override;
    void UpdateUI() override;

private:
    void OnPressed_OK();

    Child<Button> btnYes{this, "btnYes"}, btnNo{this, "btnNo"};
    Child<Text> numberText{this, "numberText"};
};
