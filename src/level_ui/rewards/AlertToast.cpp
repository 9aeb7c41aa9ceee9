/*
 * Runs the life of a toast: a showing starts a timer to hide it and a routine that counts it as
 * read after one second. Presses are watched without being taken. How it ends decides what is
 * marked as told and whether the map's next item follows.
 */
#include "level_ui/rewards/AlertToast.h"

#include "content/audio/AudioManager.h"
#include "engine/input/Input.h"
#include "engine/ui/HitTest.h"
#include "framework/ui/PopupManager.h"
#include "map/screen/MapController.h"

void AlertToast::OnCreate() {
    // Nobody reads it behind a window.
    PopupManager::onSceneCovered->Add(this, [this] { OnHide(); });
}

void AlertToast::OnShow() {
    UIPopWindows::OnShow();
    // A timer left from an earlier showing would hide this one too soon.
    tweener.Cancel();
    tweener = Delay(this, 3.5, [this] { OnHideDelayCall(); }).Real();
    OnSetUI();
    isRead = false;
    Run(CountAsRead());
    AudioManager::PlayMusicNormal(TypeAudio::Achievement_Alert);
}

Routine AlertToast::CountAsRead() {
    co_await RealSeconds(1);
    if (IsHiding()) co_return;
    isRead = true;
    SetTold();
}

void AlertToast::OnUpdate() {
    if (!Input::Pressed() || IsHiding()) return;
    const Ref<SceneObject> pressed = ObjectAt(Input::Pointer());
    // Presses on the toast itself are left to its buttons.
    if (!pressed || !pressed->IsBelow(Owner())) OnClickBtnOutSide();
}

void AlertToast::OnHideDelayCall() {
    if (IsHiding()) return;
    onHideCallBack = MapController::ShowNext;
    OnHide();
}

void AlertToast::OnClickButtonAlert() {
    OpenClaims();
    OnClickBtnClose();
}

void AlertToast::OnClickBtnClose() {
    // Whoever opens the claims gets no further item on top.
    onHideCallBack = {};
    SetAllTold();
    OnHide();
}

void AlertToast::OnClickBtnOutSide() {
    if (isRead) SetAllTold();
    OnHide();
}
