#include "framework/ui/RectTransformData.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "framework/util/LogText.h"

namespace Korvane {

static RectTransformData PlaceOf(const SceneObject& object) {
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
    RectTransformData place = PlaceOf(*obj);
    const auto take = [](float& to, float value) {
        if (value != 0) to = value;
    };
    const auto takeBoth = [&](auto& to, const auto& value) { take(to.x, value.x), take(to.y, value.y); };
    takeBoth(place.localPosition, localPosition);
    takeBoth(place.size, size);
    takeBoth(place.scale, scale);
    take(place.rotation.z, rotation.z);
    takeBoth(place.anchorMax, anchorMax);
    takeBoth(place.anchorMin, anchorMin);
    takeBoth(place.pivot, pivot);
    place.ApplyToGo(obj);
}

std::string RectTransformData::ToString() const {
    return Utilities::CreateLogContent({ToJson(localPosition), ToJson(size), ToJson(scale), ToJson(rotation),
                                        ToJson(anchorMax), ToJson(anchorMin), ToJson(pivot)});
}

}  // namespace Korvane
