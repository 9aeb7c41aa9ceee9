/*
 * Works out where rectangles lie, and turns a wanted size or position back into stored values. A
 * changed value clears `placed` here and below; the next reading goes through Placed, which works
 * out the parents first and keeps the result in `derived`. The writing methods solve for
 * `sizeDelta` or `anchoredPosition` and leave the anchors alone.
 */
#include "draw/Screen.h"
#include "scene/SceneObject.h"
#include "scene/World.h"

namespace engine {

void SceneObject::Unplace() const {
    // Below an object whose values don't hold, none do.
    if (!placed) return;
    placed = false;
    for (const auto& child : children) child->Unplace();
}

const SceneObject::Derived& SceneObject::Placed() const {
    World* world = World::IfAny();
    // Arranging that is still due comes first, since it may write sizes and so clear `placed`.
    if (world) world->Arrange();
    while (!placed) {
        WorkOut();
        if (world) world->Arrange();  // a size found on the way may move it
    }
    return derived;
}

void SceneObject::WorkOut() const {
    if (parent && !parent->placed) parent->WorkOut();
    const Vec2 sizeBefore = derived.size;
    const bool parentUnderCanvas = parent && parent->derived.underCanvas;
    derived.underCanvas = isCanvas || parentUnderCanvas;
    // The outermost canvas ignores its stored rectangle; one inside another canvas is placed like
    // any object.
    if (isCanvas && !parentUnderCanvas) {
        derived.size = Screen::CanvasSize();
        derived.localPosition = {};
        derived.toWorld = Matrix::Of({}, 0, {1 / Screen::UnitsPerWorldUnit, 1 / Screen::UnitsPerWorldUnit});
    } else {
        const Vec2 room = parent ? parent->derived.size : Vec2();
        const Vec2 corner = parent ? -(parent->pivot * room) : Vec2();
        // Along one axis: a parent 200 wide with pivot 0.5 has its corner at -100. Anchors 0 and
        // 0.5, own pivot 0.5, offset 10 and size delta -20 give size 100 - 20 = 80 and position
        // -100 + 200 * 0.25 + 10 = -40.
        const Vec2 span = anchorMax - anchorMin;
        derived.size = span * room + sizeDelta;
        derived.localPosition = corner + room * (anchorMin + span * pivot) + anchoredPosition;
        const Matrix own = Matrix::Of(derived.localPosition, rotation, scale);
        derived.toWorld = parent ? parent->derived.toWorld * own : own;
    }
    placed = true;
    // Asked only after a real change of size, or the loop in Placed might not come to rest.
    if (hasArranger && planted && derived.size != sizeBefore) const_cast<SceneObject*>(this)->ChildrenChanged();
}

void SceneObject::SetSize(Vec2 to) {
    const Vec2 room = parent ? parent->Size() : Vec2();
    SetSizeDelta(to - (anchorMax - anchorMin) * room);
}

// Both positions differ by an amount that the offset doesn't affect, so the same difference fits
// both.
void SceneObject::SetLocalPosition(Vec2 to) { SetAnchoredPosition(anchoredPosition + (to - LocalPosition())); }

Vec2 SceneObject::Position() const {
    const Matrix& place = ToWorld();
    return {place.tx, place.ty};
}

void SceneObject::SetPosition(Vec2 to) { SetLocalPosition(parent ? parent->ToWorld().Inverse().Apply(to) : to); }

Rect SceneObject::LocalRect() const {
    const Vec2 size = Size();
    return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y};
}

std::array<Vec2, 4> SceneObject::Corners() const {
    const Rect rect = LocalRect();
    const Matrix& place = ToWorld();
    return {place.Apply(rect.Min()), place.Apply({rect.x, rect.Max().y}), place.Apply(rect.Max()),
            place.Apply({rect.Max().x, rect.y})};
}

}  // namespace engine
