#pragma once

#include <array>
#include <span>

#include "engine/base/Geometry.h"

namespace packer {

std::array<engine::Vec2, 4> Corners(engine::Rect rect);

/// The smallest rectangle that holds all points; an empty one for none.
engine::Rect Surrounding(std::span<const engine::Vec2> points);

}  // namespace packer
