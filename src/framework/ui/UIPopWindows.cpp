/*
 * Runs a popup from Init through OnShow to OnHide and Finish. Each opening gets its own Showing,
 * which the delayed steps hold and compare with `current`, so a step left over from an earlier
 * opening can't close or announce a later one. Closing locks the buttons, plays the motion, and
 * only then hands the popup back to the manager and runs the callbacks.
 */
#include "framework/ui/UIPopWindows.h"

#include <utility>

#include "content/audio/AudioManager.h"
#include "engine/ui/Animator.h"
#include "framework/ui/FitWindow.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/TapGuard.h"

static constexpr double ShowSeconds = 0.35, HideSeconds = 0.25;

static void Call(const UIPopWindows::Action& action) {
    if (action) Fenced(action);
}

void UIBase::Show(const std::any&) { Call(showCallBack); }
void UIBase::Hide() { Call(hideCallBack); }

void UIPopWindows::Init(const std::string& key, std::any newArgs, Action onShow, Action onHide) {
    if (current) {
        Owner().SetActive(false);  // so that it appears anew, whatever it was doing
        // Must run before `current` and the callbacks are replaced below. A popup that wasn't
        // locked loses its old callbacks uncalled.
        if (CanvasGroup::Of(Owner()).locked) LetFinish();
    }
    if (!root->Get<FitWindow>()) root->Add<FitWindow>();
    current = std::make_shared<Showing>();
    popupName = key;
    args = std::move(newArgs);
    onShowCallBack = std::move(onShow);
    onHideCallBack = std::move(onHide);
    isInFront = true;
    // A fade still running would otherwise overwrite the alpha set next.
    steppingBack.Cancel();
    CanvasGroup::Of(Owner()).alpha = 1;
    SetLocked(false);
}

/// The player has answered the showing that ends here, so its callbacks still come.
void UIPopWindows::LetFinish() {
    current->onHide = std::move(onHideCallBack);
    // A closing under way already has its Finish waiting, so only a locked popup that wasn't
    // hiding needs one.
    if (!current->isHiding) Delay(this, HideSeconds, [this, showing = current] { Finish(showing); }).Real();
}

void UIPopWindows::OnEnable() {
    if (btnClose) btnClose->Clicked.Set(this, &UIPopWindows::OnClickBtnClose);
    if (btnOutSide) btnOutSide->Clicked.Set(this, &UIPopWindows::OnClickBtnOutSide);
    InitBtnEvents();
    UpdateUI();
}

void UIPopWindows::OnDisable() {
    if (btnClose) btnClose->Clicked.Clear();
    if (btnOutSide) btnOutSide->Clicked.Clear();
}

void UIPopWindows::OnShow() {
    // Runs while a reopened popup is still inactive; activating it then triggers OnEnable, and
    // with it UpdateUI, before the animation.
    Show(args);
    Owner().SetActive(true);
    OnShowAnimation();
    if (keepsOrder) return;
    uiCanvas->layer = "UIManager";
    uiCanvas->order = PopupManager::popupOrderInLayer;
}

void UIPopWindows::OnFadeBlurShow() {
    if (const auto shade = Shade()) CanvasGroup::Of(*shade).alpha = 0.375f;  // of the shade that its layout gives it
    FadeShade(1, 0.2);
}

void UIPopWindows::OnShowAnimation() {
    OnFadeBlurShow();
    AudioManager::PlaySoundOpenPopup();
    PopupManager::onSceneCovered->Raise();
    Delay(this, ShowSeconds, [this, showing = current] {
        if (showing == current) Call(std::exchange(onShowCallBack, {}));
    }).Real();
}

// An override has to call `onHideDone` in the end, or Finish never comes and the popup stays
// locked and open.
void UIPopWindows::OnHideAnimation(Action onHideDone) {
    OnFadeBlurHide();
    if (const auto animator = root->Get<Animator>()) animator->Trigger("hide");
    AudioManager::PlaySoundClosePopup();
    Delay(this, HideSeconds, std::move(onHideDone)).Real();
}

Ref<SceneObject> UIPopWindows::Shade() const {
    if (btnOutSide) return &btnOutSide->Owner();
    return backdrop;
}

void UIPopWindows::FadeShade(float to, double seconds) {
    fade.Cancel();
    if (const auto shade = Shade()) fade = AlphaTo(shade, to, seconds).Real();
}

void UIPopWindows::SetInFront(bool on) {
    if (std::exchange(isInFront, on) == on) return;
    if (on) TapGuard::Uncovered();
    steppingBack.Cancel();
    steppingBack = AlphaTo(&Owner(), on ? 1 : 0, 0.2).Real();
}

bool UIPopWindows::IsAbove(const UIPopWindows& other) const {
    const auto place = [](const Canvas& canvas) {
        // Compared from left to right: order 1 on "UITop" lies above order 50 elsewhere, and equal
        // orders are settled by the position among siblings.
        return std::tuple(*canvas.layer == "UITop", *canvas.order, canvas.Owner().Index());
    };
    return place(*uiCanvas) > place(*other.uiCanvas);
}

void UIPopWindows::OnClickBtnClose() { OnHide(); }

void UIPopWindows::OnClickBtnOutSide() {
    AudioManager::PlaySoundBtn();
    OnHide();
}

void UIPopWindows::OnHide(Action onHideDone) {
    const auto showing = current;
    if (!showing) return Call(onHideDone);
    // Added before the test below, so a second call during the closing gets its callback too.
    showing->onHideDone.push_back(std::move(onHideDone));
    // Set before ShowOnlyTop, because HasShade must already be false for this popup.
    if (std::exchange(showing->isHiding, true)) return;
    PopupManager::Instance()->ShowOnlyTop();
    Lock();
    Hide();
    OnHideAnimation([popup = Ref(this), showing] {
        if (popup) popup->Finish(showing);
    });
}

void UIPopWindows::CloseAfter(const Action& action) {
    const auto showing = current;
    Lock();
    Call(action);
    // The action may have destroyed or reopened the popup, so both are checked before closing.
    if (!IsDestroyed() && showing == current) OnClickBtnClose();
}

/// The popup may be destroyed, or open again, by the end of this.
void UIPopWindows::Finish(std::shared_ptr<Showing> showing) {
    PopupManager& popups = *PopupManager::Instance();
    if (showing == current) {
        current = nullptr;
        // Moved out before ClosePopupWindows, which may destroy the popup; from there on no member
        // is touched, only `showing` and the manager.
        showing->onHide = std::move(onHideCallBack);
        popups.ClosePopupWindows(popupName, *this);
    }
    popups.TellIfSceneIsFree();
    Call(std::exchange(showing->onHide, {}));
    for (const Action& done : std::exchange(showing->onHideDone, {})) Call(done);
}

void UIPopWindows::Unlock() {
    // Once hiding has begun, a refused press can't free the buttons again.
    if (!IsHiding()) SetLocked(false);
}
