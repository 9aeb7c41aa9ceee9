#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/ActionButton.h"

/// Tells who asks when a popup begins to show and to hide.
class UIBase : public Component {
public:
    std::function<void()> showCallBack, hideCallBack;

protected:
    virtual void Show(const std::any& args);
    virtual void Hide();
};

/// Base of every popup. Its layout is a canvas with the window, called "root", and mostly a close button and a
/// backdrop; `PopupManager` opens it.
///
/// One press gets one answer: whatever closes the popup locks all its buttons until it is gone. A button of a subclass
/// that buys or claims something calls `Lock` as well, and `Unlock` when the press was refused.
class UIPopWindows : public UIBase {
public:
    using Action = std::function<void()>;

    /// Keeps the popup for its next opening; otherwise closing destroys it.
    Field<bool> poolUI{this, "poolUI"};
    virtual bool IsPoolUI() const { return poolUI; }
    /// It lies on the layer and in the order of its layout, not above the popups that are open.
    Field<bool> keepsOrder{this, "keepsOrder"};
    /// Always false; it decides nothing.
    virtual bool GetPoolUI() const { return false; }

    /// What the opener brought, none if that is of another kind. Not there yet when the popup first becomes active, so
    /// it is read in `OnShow`.
    template <class T>
    const T* Args() const {
        return std::any_cast<T>(&args);
    }
    /// The first runs when the popup has appeared, the second when it has closed. The popup may replace them.
    Action onShowCallBack, onHideCallBack;

    /// Closes the popup; `onHideDone` comes last. While it closes already, that only joins.
    void OnHide(Action onHideDone = {});
    bool IsHiding() const { return current && current->isHiding; }
    /// It only tells something, and the player goes on below it.
    virtual bool IsToast() const { return false; }
    /// What the close button and the backdrop do.
    virtual void OnClickBtnClose();
    virtual void OnClickBtnOutSide();

    /// From now on taps on the popup do nothing, and still don't reach what lies below.
    void Lock() { SetLocked(true); }
    void Unlock();

    /// The key under which the manager knows it.
    const std::string& PopupName() const { return popupName; }
    /// Among all popups; the one on top has the highest.
    int SortingOrder() const { return uiCanvas->order; }
    bool IsAbove(const UIPopWindows& other) const;

    // For the manager
    void Init(const std::string& key, std::any newArgs, Action onShow, Action onHide);
    /// Shows it anew. Subclasses call this first, then fill their texts.
    virtual void OnShow();
    /// How many orders above its own it needs for itself.
    virtual int OrderInLayer() const { return 0; }
    /// Whether it is open, not about to close, and has something to darken the screen with.
    bool HasShade() const { return current && !current->isHiding && Shade(); }
    /// Off while another popup asks: then it is out of sight, with its shade.
    void SetInFront(bool on);

    void OnEnable() override;
    void OnDisable() override;

protected:
    /// Wires what an `ActionButton` can't, with `Set`. Runs whenever it becomes active.
    virtual void InitBtnEvents() {}
    /// Fills in what doesn't depend on the arguments. Runs whenever it becomes active.
    virtual void UpdateUI() {}
    virtual void OnShowAnimation();
    /// Only the motion; it ends by calling `onHideDone`, which does the rest.
    virtual void OnHideAnimation(Action onHideDone);
    // What the shade does meanwhile
    virtual void OnFadeBlurShow();
    virtual void OnFadeBlurHide() { FadeShade(0, 0.15); }

    /// For a button that answers the popup: locks it, runs the action and closes it, even if the action fails. If the
    /// action has opened the same popup again, that one stays.
    void CloseAfter(const Action& action);

    Child<Canvas> uiCanvas{this, "."};
    Child<SceneObject> root{this, "root"};
    Child<Button> btnClose{this, "btnClose", Optional};
    Child<Button> btnOutSide{this, "btnOutSide", Optional};
    /// In the place of `btnOutSide` when a tap beside the window doesn't close it.
    Child<SceneObject> backdrop{this, "backdrop", Optional};

private:
    /// From an opening to the end of its closing. The popup may be open again by then.
    struct Showing {
        bool isHiding = false;
        Action onHide;  ///< once the popup has been opened again
        std::vector<Action> onHideDone;
    };

    void SetLocked(bool on) { CanvasGroup::Of(Owner()).locked = on; }
    void LetFinish();
    void Finish(std::shared_ptr<Showing> showing);
    Ref<SceneObject> Shade() const;
    void FadeShade(float to, double seconds);

    std::string popupName;
    std::any args;
    std::shared_ptr<Showing> current;  // none while it is closed
    Tween fade, steppingBack;
    bool isInFront = true;
};
