#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Tells at the start that there is a newer version of the game. If the player needs it, the game goes no further.
class UIUpdateVersion final : public UIPopWindows {
public:
    void OnShow() override;

private:
    void OnClickButtonLater();
    void OnClickButtonUpdate();

    ActionButton btnLater{this, "btnLater", &UIUpdateVersion::OnClickButtonLater};
    ActionButton btnUpdate{this, "btnUpdate", &UIUpdateVersion::OnClickButtonUpdate};
    Child<Text> txtContent{this, "txtContent"};
};
