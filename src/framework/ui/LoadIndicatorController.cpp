/*
 * Keeps its endless tween so that hiding the ring can cancel it.
 */
#include "framework/ui/LoadIndicatorController.h"

ENGINE_COMPONENT(LoadIndicatorController);

void LoadIndicatorController::OnEnable() {
    imgProgress->fill = 0.0f;
    turning = FillTo(imgProgress, 1, 1).Loop(Forever).Real();
}
