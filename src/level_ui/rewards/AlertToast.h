#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Tells on the map that there is something to claim; a tap leads there. It goes by itself, and what else waits for the
/// player follows. It takes nobody's taps: whoever goes on playing has seen it.
class AlertToast : public UIPopWindows {
public:
    void OnCreate() override;
    void OnShow() override;
    void OnUpdate() override;
    void OnClickBtnClose() override;
    void OnClickBtnOutSide() override;
    bool IsToast() const override { return true; }

protected:
    /// The buttons of the map stay.
    void OnShowAnimation() override {}

    /// Says what can be claimed. The player knows of that from now on.
    virtual void OnSetUI() = 0;
    /// The player knows of all that there is of this kind.
    virtual void SetAllTold() = 0;
    virtual void OpenClaims() = 0;

    Child<Text> txtContent{this, "txtContent"};

private:
    void OnHideDelayCall();
    void OnClickButtonAlert();

    ActionButton btnAlert{this, "btnAlert", &AlertToast::OnClickButtonAlert};
    Tween tweener;  // belongs to this showing
};
