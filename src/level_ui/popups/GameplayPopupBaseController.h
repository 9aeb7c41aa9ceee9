#pragma once

#include "framework/ui/UIPopWindows.h"

/// Base of all popups over a level that is played. There is only one at a time; the driver hears when it has closed, so
/// that the next one can open.
class GameplayPopupBaseController : public UIPopWindows {
public:
    /// The one on the screen, if any.
    static Ref<GameplayPopupBaseController> Instance();

    void Close(Action onHideDone = {});
    /// To make room for another popup, or for the way to the map.
    virtual void OnCloseImmediately(Action onHideDone);
    /// Of its main button.
    virtual Vec2 ButtonWolrdPosition() const { return {}; }

protected:
    void UpdateUI() override;
};
