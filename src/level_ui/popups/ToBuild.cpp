// Bodies that are still to be built.
#include "level_ui/popups/GameplayPopupBaseController.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"

Ref<GameplayPopupBaseController> GameplayPopupBaseController::Instance() { return {}; }
void GameplayPopupBaseController::OnCloseImmediately(Action onHideDone) {}
void GameplayPopupBaseController::UpdateUI() {}
