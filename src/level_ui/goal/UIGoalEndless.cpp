/*
 * Closes itself 2.7 seconds after showing, then gives the banner 0.3 seconds to leave before
 * `onHideDone`.
 */
#include "level_ui/goal/UIGoalEndless.h"

#include "engine/time/Tween.h"

ENGINE_COMPONENT(UIGoalEndless);

void UIGoalEndless::OnShowAnimation() {
    Delay(this, 2.7, [this] { OnHide(); }).Real();
}

void UIGoalEndless::OnHideAnimation(Action onHideDone) {
    banner->Trigger("hide");
    Delay(this, 0.3, std::move(onHideDone)).Real();
}
