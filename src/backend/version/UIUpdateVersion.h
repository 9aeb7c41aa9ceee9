#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Tells at the start that there is a newer version of the game. If the player needs it, the game goes no further.
class UIUpdateVersion final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void InitBtnEvents() override;
    void OnClickButtonLater();
    void OnClickButtonUpdate();

    Child<Button> btnLater{this, "btnLater"}, btnUpdate{this, "btnUpdate"};
    Child<Text> txtContent{this, "txtContent"};
};
