/*
 * Cuts a convex polygon along a line and gives its triangles. A cut adds at most one corner, so a
 * quad can take four before the eight places are full.
 */
#include "draw/Polygon.h"

namespace engine {

static Vertex Between(const Vertex& a, const Vertex& b, float share) {
    return {a.at + (b.at - a.at) * share, Color::Mix(a.color, b.color, share), a.uv + (b.uv - a.uv) * share};
}

Polygon Polygon::LeftOf(Vec2 at, Vec2 direction) const {
    const auto side = [&](const Vertex& corner) {
        const Vec2 way = corner.at - at;
        return direction.x * way.y - direction.y * way.x;
    };
    Polygon rest;
    for (std::size_t i = 0; i < count; ++i) {
        const Vertex &a = corners[i], &b = corners[(i + 1) % count];
        const float sideA = side(a), sideB = side(b);
        if (sideA >= 0) rest.Add(a);
        // With sides 3 and -1 the cut lies at share 0.75. Both tests are strict, so a corner on
        // the line, which is kept as it is, isn't added twice.
        if ((sideA > 0 && sideB < 0) || (sideA < 0 && sideB > 0)) rest.Add(Between(a, b, sideA / (sideA - sideB)));
    }
    return rest;
}

std::span<const std::uint16_t> Polygon::Indices() const {
    // A fan around the first corner.
    static constexpr std::array<std::uint16_t, (Most - 2) * 3> fan{0, 1, 2, 0, 2, 3, 0, 3, 4,
                                                                   0, 4, 5, 0, 5, 6, 0, 6, 7};
    return {fan.data(), count < 3 ? 0 : (count - 2) * 3};
}

}  // namespace engine
