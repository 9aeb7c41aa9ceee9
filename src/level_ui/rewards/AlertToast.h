#pragma once

#include "engine/time/Tween.h"
#include "engine/ui/Text.h"
#include "framework/ui/UIPopWindows.h"

/// Tells on the map that there is something to claim; a tap leads there. It goes by itself, and what else waits for the
/// player follows. It takes nobody's taps: whoever goes on playing after a moment has read it, and who does so at once
/// is told another time.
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

    /// Says what can be claimed.
    virtual void OnSetUI() = 0;
    /// The player knows of that.
    virtual void SetTold() = 0;
    /// The player knows of all that there is of this kind.
    virtual void SetAllTold() = 0;
    virtual void OpenClaims() = 0;

    Child<Text> txtContent{this, "txtContent"};

private:
    Routine CountAsRead();
    void OnHideDelayCall();
    void OnClickButtonAlert();

    ActionButton btnAlert{this, "btnAlert", &AlertToast::OnClickButtonAlert};
    Tween tweener;  // belongs to this showing
    bool isRead = false;
};
