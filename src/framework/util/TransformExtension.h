/*
 * Wraps setters for a single coordinate, turning and chance, so that callers change one value and
 * the rest stays. The position setters go through Utilities, the moves and scales read the present
 * vector and write it back changed. What concerns z is accepted and ignored, so callers that pass
 * three coordinates still work.
 */
#pragma once

#include <cmath>
#include <optional>

#include "engine/base/Random.h"
#include "framework/util/Effects.h"
#include "framework/util/Objects.h"

/// Short words for one coordinate, and for chance.
namespace TransformExtension {

// The last argument picks the space: false for the world, true for local coordinates.
inline void SetX(SceneObject& transform, float value) { Utilities::SetPos_X(&transform, value, false); }
inline void SetY(SceneObject& transform, float value) { Utilities::SetPos_Y(&transform, value, false); }
inline void SetPosition2D(SceneObject& transform, Vec2 target) { transform.SetPosition(target); }
inline void SetLocalX(SceneObject& transform, float value) { Utilities::SetPos_X(&transform, value, true); }
inline void SetLocalY(SceneObject& transform, float value) { Utilities::SetPos_Y(&transform, value, true); }
inline void MoveLocalXYZ(SceneObject& transform, float deltaX, float deltaY, float /*deltaZ*/ = 0) {
    transform.SetLocalPosition(transform.LocalPosition() + Vec2{deltaX, deltaY});
}
inline void MoveLocalX(SceneObject& transform, float delta) { MoveLocalXYZ(transform, delta, 0); }
inline void MoveLocalY(SceneObject& transform, float delta) { MoveLocalXYZ(transform, 0, delta); }
inline void SetLocalScaleX(SceneObject& transform, float value) { transform.SetScale({value, transform.Scale().y}); }
inline void SetLocalScaleY(SceneObject& transform, float value) { transform.SetScale({transform.Scale().x, value}); }

// Nothing changes: all lies on one plane.
inline void SetZ(SceneObject&, float /*value*/) {}
inline void SetLocalZ(SceneObject&, float /*value*/) {}
inline void MoveLocalZ(SceneObject&, float /*delta*/) {}
inline void SetLocalScaleZ(SceneObject&, float /*value*/) {}

/// Turns its upper side to the target, and further by `angle` degrees.
inline void LookAt2D(SceneObject& transform, Vec2 target, float angle = 0) {
    // Straight up is no turn: a way of (0, 1) has an angle of 90 degrees, less 90 gives 0. A
    // target to the right, (1, 0), gives -90.
    const Vec2 way = target - transform.Position();
    transform.SetRotation(std::atan2(way.y, way.x) * 57.29578f + angle - 90);
}

inline void LookAt2D(SceneObject& transform, const SceneObject& target, float angle = 0) {
    LookAt2D(transform, target.Position(), angle);
}

template <class Graphic>
void SetColorAlpha(const Ref<Graphic>& graphic, float a) {
    Utilities::SetAlpha(graphic, a);
}

// A count of 0 or below runs nothing.
void Times(int count, const auto& action) {
    for (int i = 0; i < count; ++i) action();
}

/// The number, more or less up to `delta`.
inline float Delta(float number, float delta) { return number + Random::Range(-delta, delta); }
// `percent` is a fraction: 100 with 0.1 gives something from 90 to 110.
inline float DeltaPercent(float number, float percent) { return Delta(number, number * percent); }

/// One seed gives one order.
void Shuffle(auto& list, std::optional<int> seed = {}) {
    // This asks whether there is a seed, not what it is, so 0 is a seed like others.
    if (seed)
        RandomSource(static_cast<std::uint64_t>(*seed)).Shuffle(list);
    else
        Random::Shuffle(list);
}

}  // namespace TransformExtension
