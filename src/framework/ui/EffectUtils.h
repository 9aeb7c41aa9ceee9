#pragma once

#include "framework/ui/OneItemReward.h"

/// Ready-made motions for things that deserve a look.
namespace EffectUtils {

/// A little too big, a little too small, then right.
void ScaleSimple(const Ref<SceneObject>& objScale, std::function<void()> onComplete = {});
/// The same, quicker, after so many seconds of real time.
void ScaleSimpleDelayTime(const Ref<SceneObject>& objScale, double timeDelay);

/// A reward pops up at that object and flies to where it is counted.
void CreatOneItemCollect(const Ref<SceneObject>& creatPositon, OneItemReward::Flight flight);

}  // namespace EffectUtils
