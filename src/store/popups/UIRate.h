#pragma once

#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Thanks the player with a few gems, once, and then asks for a rating.
class UIRate final : public UIPopWindows {
public:
    void OnClickBtnClose() override { Leave(); }
    void OnClickBtnOutSide() override { Leave(); }

protected:
    void InitBtnEvents() override { btnRate->Clicked.Set(this, &UIRate::Leave); }
    void UpdateUI() override;

private:
    void Leave();

    Child<Button> btnRate{this, "btnRate"};
    Child<Text> txtGem{this, "txtGem"};
    Child<SceneObject> present{this, "present"};
};

/// Asks for a rating.
class UIRateNew final : public UIPopWindows {
protected:
    void InitBtnEvents() override;

private:
    Child<Button> btnRate{this, "btnRate"};
};
