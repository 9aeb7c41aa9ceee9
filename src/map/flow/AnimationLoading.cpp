/*
 * Fills a ring over and over, each finished tween starting the next.
 */
#include "map/flow/AnimationLoading.h"

ENGINE_COMPONENT(AnimationLoading);

void AnimationLoading::StartingAnimation() {
    iconLoading->fill = 0;
    turn = FillTo(iconLoading, 1, timeLoad).Real().OnDone([this] { StartingAnimation(); });
}
