#pragma once

#include "engine/ui/Animator.h"
#include "framework/ui/UIPopWindows.h"

/// Says what an endless run is about, and goes by itself; then the run starts.
class UIGoalEndless final : public UIPopWindows {
protected:
    void OnShowAnimation() override;
    void OnHideAnimation(Action onHideDone) override;

private:
    Child<Animator> banner{this, "banner"};
};
