/*
 * Keeps track of the one popup over a level and closes it with or without word to the driver, or
 * at once. UpdateUI registers the popup and HideThen clears `instance` when hiding is done, before
 * the follow-up action runs, so that action finds the place free.
 */
#include "simulation/level/GameplayPopupBaseController.h"

#include "framework/ui/PopupManager.h"
#include "framework/ui/TapGuard.h"
#include "simulation/level/GameplayManager.h"

static Static<Ref<GameplayPopupBaseController>> instance;
static Static<bool> shadeStays;

Ref<GameplayPopupBaseController> GameplayPopupBaseController::Instance() { return *instance; }

void GameplayPopupBaseController::Discard() {
    // A popup taken away at once may never run the action of CloseFor that lowers this flag.
    shadeStays = false;
    if (const auto open = Instance()) PopupManager::Instance()->DestroyUIPopup(open->PopupName(), *open);
}

void GameplayPopupBaseController::UpdateUI() { instance = Ref(this); }

void GameplayPopupBaseController::Close(Action onHideDone) { HideThen(std::move(onHideDone), true); }

void GameplayPopupBaseController::CloseFor(Action openNext) {
    TapGuard::Answered();  // who goes on tapping hasn't read the next one
    // Raised before closing, so neither the old popup's fade-out nor the next one's fade-in
    // touches the shade; lowered once the next has been opened.
    shadeStays = true;
    Close([openNext = std::move(openNext)] {
        Fenced(openNext);
        shadeStays = false;
    });
}

void GameplayPopupBaseController::OnFadeBlurShow() {
    if (!*shadeStays) UIPopWindows::OnFadeBlurShow();
}

void GameplayPopupBaseController::OnFadeBlurHide() {
    if (!*shadeStays) UIPopWindows::OnFadeBlurHide();
}

void GameplayPopupBaseController::HideThen(Action onHideDone, bool tellsDriver) {
    // The close that came first still clears `instance` and decides whether the driver hears of
    // it; `tellsDriver` of the later call is ignored.
    if (IsHiding()) return OnHide(std::move(onHideDone));
    OnHide([done = std::move(onHideDone), tellsDriver] {
        instance.Get() = {};
        if (done) Fenced(done);
        if (tellsDriver) GameplayManager::Instance()->OnInactivePopup();
    });
}
