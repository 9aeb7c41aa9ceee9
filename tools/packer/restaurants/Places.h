#pragma once

#include "engine/draw/Screen.h"
#include "framework/ui/RectTransformData.h"

namespace packer {

/// A place in canvas units, as the data files have it. What a flat picture has no use for is neutral.
inline Korvane::RectTransformData PlaceOf(Vec2 pivot, Vec2 at, Vec2 size) {
    return {{at.x, at.y, 0}, size, {1, 1, 1}, {}, {0.5f, 0.5f}, {0.5f, 0.5f}, pivot};
}

inline Korvane::RectTransformData PlaceOfPicture(Vec2 middle, Vec2 size) { return PlaceOf({0.5f, 0.5f}, middle, size); }

/// Skeletons stand on their pivot.
inline Korvane::RectTransformData PlaceOfSkeleton(Vec2 feet, Vec2 size) { return PlaceOf({0.5f, 0}, feet, size); }

/// Some places are in world units.
inline Vec3 ToWorld(Vec2 canvas) {
    const Vec2 world = canvas / Screen::UnitsPerWorldUnit;
    return {world.x, world.y, 0};
}

}  // namespace packer
