/*
 * Carries the place of an interface object between the scene and a plain record. `Of` reads it,
 * `ApplyToGo` writes all of it, and `ApplyToGoIfHasValue` joins the two, laying the record over
 * what the object has now.
 */
#include "framework/ui/RectTransformData.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "framework/util/LogText.h"
#include "framework/util/Vectors.h"

namespace Korvane {

// The values follow the order of the fields in the struct, with `anchorMax` before `anchorMin`.
// Both have the same type, so an exchange would compile and go unnoticed. Depth gets neutral
// values: 0 for the position, 1 for the scale.
RectTransformData RectTransformData::Of(const SceneObject& object) {
    const auto deep = [](Vec2 flat, float z) { return Vec3{flat.x, flat.y, z}; };
    return {deep(object.LocalPosition(), 0),
            object.SizeDelta(),
            deep(object.Scale(), 1),
            {0, 0, object.Rotation()},
            object.AnchorMax(),
            object.AnchorMin(),
            object.Pivot()};
}

void RectTransformData::ApplyToGo(const Ref<SceneObject>& obj) const {
    if (!obj) return Log::Error("GO is null");
    obj->SetAnchors(anchorMin, anchorMax);
    obj->SetPivot(pivot);
    obj->SetLocalPosition(localPosition);
    obj->SetScale(scale);
    obj->SetRotation(rotation.z);
    obj->SetSizeDelta(size);
}

void RectTransformData::ApplyToGoIfHasValue(const Ref<SceneObject>& obj) const {
    if (!obj) return Log::Error("GO is null");
    // Starting from the current place is what keeps the values that are 0 in the record.
    RectTransformData place = Of(*obj);
    const auto take = [](auto& to, const auto& value) { to = Utilities::MergeIfHasValue(to, value); };
    take(place.localPosition, localPosition);
    take(place.size, size);
    take(place.scale, scale);
    take(place.rotation, rotation);
    take(place.anchorMax, anchorMax);
    take(place.anchorMin, anchorMin);
    take(place.pivot, pivot);
    place.ApplyToGo(obj);
}

std::string RectTransformData::ToString() const {
    return Utilities::CreateLogContent({ToJson(localPosition), ToJson(size), ToJson(scale), ToJson(rotation),
                                        ToJson(anchorMax), ToJson(anchorMin), ToJson(pivot)});
}

}  // namespace Korvane
