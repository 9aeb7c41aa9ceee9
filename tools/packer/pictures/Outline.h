#pragma once

#include <array>
#include <vector>

#include "engine/base/Geometry.h"

namespace packer {

/// The outline of a drawn shape, known by how far a point lies from it. Fillings, borders, light edges and clean
/// anti-aliasing at any size all follow from that one number.
class Outline {
public:
    /// Around the middle; one radius for each corner: upper left, upper right, lower right, lower left.
    static Outline Box(engine::Vec2 size, std::array<float, 4> radii);
    static Outline Ellipse(engine::Vec2 size);
    /// A stroke with round ends and bends.
    static Outline Line(std::vector<engine::Vec2> points, float width);
    /// A closed shape, grown by `radius`, which rounds its corners.
    static Outline Polygon(std::vector<engine::Vec2> points, float radius);

    /// Negative inside.
    float Distance(engine::Vec2 p) const;
    engine::Rect Bounds() const { return bounds; }

private:
    enum class Kind { Box, Ellipse, Line, Polygon };

    explicit Outline(Kind ofKind) : kind(ofKind) {}
    void SetPoints(std::vector<engine::Vec2> all, float grownBy);

    Kind kind;
    engine::Vec2 half;  // of a box or an ellipse
    std::array<float, 4> corners{};
    std::vector<engine::Vec2> points;
    float grown = 0;
    engine::Rect bounds;
};

/// More points on a soft curve through the given ones.
std::vector<engine::Vec2> Smoothed(const std::vector<engine::Vec2>& points, bool closed);

}  // namespace packer
