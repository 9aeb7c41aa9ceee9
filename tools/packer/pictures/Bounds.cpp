/*
 * Turns a rectangle into its corner points, and points into the rectangle around them.
 */
#include "packer/pictures/Bounds.h"

#include <algorithm>

namespace packer {

using engine::Rect;
using engine::Vec2;

// The corners go round the edge, so that neighbours in the list share a side.
std::array<Vec2, 4> Corners(Rect rect) {
    const Vec2 low = rect.Min(), high = rect.Max();
    return {low, {low.x, high.y}, high, {high.x, low.y}};
}

Rect Surrounding(std::span<const Vec2> points) {
    if (points.empty()) return {};
    Vec2 low = points.front(), high = low;
    for (const Vec2 p : points) {
        low = {std::min(low.x, p.x), std::min(low.y, p.y)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y)};
    }
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace packer
