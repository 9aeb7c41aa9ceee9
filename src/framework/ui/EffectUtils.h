#pragma once

#include <functional>

#include "engine/scene/SceneObject.h"

/// Ready-made motions for things that deserve a look.
namespace EffectUtils {

/// A little too big, a little too small, then right.
void ScaleSimple(const Ref<SceneObject>& objScale, std::function<void()> onComplete = {});
/// The same, quicker, after so many seconds of real time.
void ScaleSimpleDelayTime(const Ref<SceneObject>& objScale, double timeDelay);

}  // namespace EffectUtils
