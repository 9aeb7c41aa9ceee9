/*
 * Remembers the popup that was filled last and, once it is hidden, runs the caller's action and
 * then tells the driver.
 */
#include "level_ui/popups/GameplayPopupBaseController.h"

#include "simulation/level/GameplayManager.h"

static Static<Ref<GameplayPopupBaseController>> instance;

Ref<GameplayPopupBaseController> GameplayPopupBaseController::Instance() { return *instance; }

void GameplayPopupBaseController::UpdateUI() { instance = Ref(this); }

void GameplayPopupBaseController::Close(Action onHideDone) { Hide(std::move(onHideDone), true); }

void GameplayPopupBaseController::Hide(Action onHideDone, bool tellsDriver) {
    if (IsHiding()) return OnHide(std::move(onHideDone));
    OnHide([done = std::move(onHideDone), tellsDriver] {
        // Cleared before the action runs, because a popup opened by it enters itself here and
        // would otherwise be wiped out.
        instance.Get() = {};
        if (done) Fenced(done);
        if (tellsDriver) GameplayManager::Instance()->OnInactivePopup();
    });
}
