#pragma once

#include "engine/scene/SceneObject.h"

/// Small things that many screens do with their objects.
namespace UIUtils {

/// In the middle of its parent, upright and in its own size.
void Reset(const Ref<SceneObject>& object);

}  // namespace UIUtils
