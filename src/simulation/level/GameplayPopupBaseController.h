#pragma once

#include "framework/ui/UIPopWindows.h"
#include "simulation/level/GameplayPopupType.h"

/// Base of all popups over a level that is played. There is only one at a time; the driver hears when it has closed, so
/// that the next one can open.
///
/// Each has one way to be closed without an answer: `OnClickBtnClose`. It ends in `Close`.
class GameplayPopupBaseController : public UIPopWindows {
public:
    /// The one on the screen, if any.
    static Ref<GameplayPopupBaseController> Instance();
    /// Takes it away at once, since the level is left. Nobody hears of it.
    static void Discard();
    /// `PAUSE` or `WARNING`; the others needn't be told apart.
    virtual GAMEPLAY_POPUP_TYPE Kind() const { return GAMEPLAY_POPUP_TYPE::GAMEPLAY_POPUP_TYPE_COUNT; }

    /// While it closes already, the action only joins.
    void Close(Action onHideDone = {});
    /// To make room for another popup, or for the way to the map: the driver doesn't hear of it.
    virtual void OnCloseImmediately(Action onHideDone) { HideThen(std::move(onHideDone), false); }
    /// Of its main button.
    virtual Vec2 ButtonWolrdPosition() const { return {}; }

    void OnClickBtnOutSide() override { OnClickBtnClose(); }

protected:
    /// Closes it for another popup that the action opens. The level stays in the shade meanwhile.
    void CloseFor(Action openNext);

    void UpdateUI() override;
    void OnFadeBlurShow() override;
    void OnFadeBlurHide() override;

private:
    void HideThen(Action onHideDone, bool tellsDriver);
};
