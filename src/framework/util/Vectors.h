#pragma once

#include <cmath>
#include <string_view>

#include "engine/base/Geometry.h"

namespace Korvane::Utilities {

inline constexpr Vec3 VECTOR_0{}, VECTOR_1{1, 1, 1};

inline bool HasAnyValue(Vec2 value) { return value != Vec2(); }
inline bool HasAnyValue(Vec3 value) { return value != Vec3(); }

/// Each number of `value`, or that of `owner` where it is 0.
inline float MergeIfHasValue(float owner, float value) { return value == 0 ? owner : value; }
inline Vec2 MergeIfHasValue(Vec2 owner, Vec2 value) {
    return {MergeIfHasValue(owner.x, value.x), MergeIfHasValue(owner.y, value.y)};
}
inline Vec3 MergeIfHasValue(Vec3 owner, Vec3 value) {
    return {MergeIfHasValue(owner.x, value.x), MergeIfHasValue(owner.y, value.y), MergeIfHasValue(owner.z, value.z)};
}

inline Vec3 ZeroZ(Vec3 value, int z) { return {value.x, value.y, static_cast<float>(z)}; }

/// -90 gives 270.
inline float Angle360(float angle) { return std::fmod(angle, 360.0f) + (angle < 0 ? 360.0f : 0.0f); }

/// "(1.5, 2, 0)", also without the parentheses. Throws when it is anything else.
Vec3 StringToVector3(std::string_view sVector);

}  // namespace Korvane::Utilities
