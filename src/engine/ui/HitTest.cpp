/*
 * Finds the object under a point of the screen, and from an object the one that hears its taps.
 * ObjectAt collects what is drawn and searches it from the end, where the topmost lies;
 * TouchableFor climbs through the parents.
 */
#include "ui/HitTest.h"

#include <algorithm>

#include "draw/DrawOrder.h"
#include "draw/Overlay.h"
#include "draw/Screen.h"
#include "scene/SceneObject.h"
#include "ui/Canvas.h"
#include "ui/Touchable.h"

namespace engine {

static bool IsTouchable(const SceneObject& object) {
    return std::ranges::any_of(object.Components(), [](const auto& component) {
        return component->IsAwake() && dynamic_cast<const Touchable*>(component.get());
    });
}

static bool Covers(const SceneObject& object, Vec2 world) {
    const Matrix& place = object.ToWorld();
    const bool isFlat = place.a * place.d == place.b * place.c;  // scaled down to nothing
    return !isFlat && object.LocalRect().Contains(place.Inverse().Apply(world));
}

Ref<SceneObject> ObjectAt(Vec2 pixels) {
    if (Overlay::Covers(pixels)) return {};
    const Vec2 world = Screen::ToWorld(pixels);
    std::vector<DrawnObject> drawn;
    CollectDrawn(drawn);
    // The object's own setting for taps wins; only without one does it matter whether an awake
    // Touchable is on it.
    const auto hit = std::find_if(drawn.rbegin(), drawn.rend(), [&](const DrawnObject& each) {
        return each.taps && each.clip.Contains(world) && Covers(*each.object, world) &&
               each.object->Taps().value_or(IsTouchable(*each.object));
    });
    return hit == drawn.rend() ? nullptr : hit->object;
}

Ref<SceneObject> TouchableFor(const Ref<SceneObject>& object) {
    Ref<SceneObject> found;
    // The climb goes on to the root even after a find, because a locked group further up still
    // silences it.
    for (Ref<SceneObject> at = object; at; at = at->Parent()) {
        if (const auto group = at->Get<CanvasGroup>(); group && group->locked) return {};
        if (!found && IsTouchable(*at)) found = at;
    }
    return found;
}

}  // namespace engine
