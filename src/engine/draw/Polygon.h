#pragma once

#include <array>
#include <cstdint>

#include "draw/Painter.h"

namespace engine {

/// A convex shape that can be cut along straight lines, a few times.
class Polygon {
public:
    void Add(const Vertex& corner) { corners[count++] = corner; }
    /// What lies left of the line through `at` in that direction.
    Polygon LeftOf(Vec2 at, Vec2 direction) const;

    std::span<const Vertex> Corners() const { return {corners.data(), count}; }
    /// Its triangles, for `Painter::Draw`.
    std::span<const std::uint16_t> Indices() const;

private:
    static constexpr std::size_t Most = 8;
    std::array<Vertex, Most> corners;
    std::size_t count = 0;
};

}  // namespace engine
