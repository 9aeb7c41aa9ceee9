#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Asks whether the player would rate the game. The first time it leaves a few gems, whatever the answer, and leads on
/// to the rating.
class UIRate final : public UIPopWindows {
public:
    void OnClickBtnClose() override { Leave(false); }
    void OnClickBtnOutSide() override { Leave(false); }

protected:
    void UpdateUI() override;

private:
    void Leave(bool isWilling);

    ActionButton btnRate{this, "btnRate", [this] { Leave(true); }};
    Child<Text> txtMessage{this, "txtMessage"}, txtGem{this, "txtGem"};
    Child<SceneObject> present{this, "present"}, stars{this, "stars"};
};

/// Asks for a rating.
class UIRateNew final : public UIPopWindows {
protected:
    void UpdateUI() override;

private:
    void OnClickBtnRate();

    ActionButton btnRate{this, "btnRate", &UIRateNew::OnClickBtnRate};
};
