#pragma once

#include "base/Geometry.h"
#include "base/Ref.h"

namespace engine {

class SceneObject;

/// The topmost object in drawing order that stops taps at this point of the screen; none where nothing does.
Ref<SceneObject> ObjectAt(Vec2 pixels);

/// Who gets the taps on an object: itself, or the nearest above it with a Touchable. Often nobody, and never somebody in
/// a locked group.
Ref<SceneObject> TouchableFor(const Ref<SceneObject>& object);

}  // namespace engine
