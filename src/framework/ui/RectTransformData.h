#pragma once

#include <string>

#include "engine/base/Records.h"
#include "engine/scene/SceneObject.h"

namespace Korvane {

/// The place of an object as the data files of the restaurants hold it. The engine is flat: of the depth only the
/// turn around it counts.
struct RectTransformData {
    Vec3 localPosition;
    Vec2 size;
    Vec3 scale, rotation;
    Vec2 anchorMax, anchorMin, pivot;

    /// Where the object is now.
    static RectTransformData Of(const SceneObject& object);
    /// A missing object is logged.
    void ApplyToGo(const Ref<SceneObject>& obj) const;
    /// What is 0 here stays as it is.
    void ApplyToGoIfHasValue(const Ref<SceneObject>& obj) const;
    std::string ToString() const;

    void Fields(auto& f) {
        f("localPosition", localPosition)("size", size)("scale", scale)("rotation", rotation);
        f("anchorMax", anchorMax)("anchorMin", anchorMin)("pivot", pivot);
    }
};

}  // namespace Korvane
