/*
 * Answers how far a point lies from a box, an ellipse, a stroke or a polygon. The factories fill
 * in the fields that their kind needs, together with the bounds, and Distance picks the formula by
 * kind. Strokes and polygons share the point list and the growth set by SetPoints, and need at
 * least one point because Distance starts from the first. Smoothed works on plain point lists, so
 * its result can be passed to either of them.
 */
#include "packer/pictures/Outline.h"

#include <algorithm>
#include <cmath>

#include "packer/pictures/Bounds.h"

namespace packer {

using engine::Rect;
using engine::Vec2;

static float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
/// Without the care that `Vec2::Length` takes of huge numbers: this runs for every pixel.
static float Length(Vec2 v) { return std::sqrt(Dot(v, v)); }

Outline Outline::Box(Vec2 size, std::array<float, 4> radii) {
    Outline box(Kind::Box);
    box.half = size / 2;
    const float most = std::min(box.half.x, box.half.y);
    // A radius above half the shorter side would make neighbouring arcs overlap: a box of 10 by 4
    // turns a radius of 3 into 2.
    for (std::size_t i = 0; i < radii.size(); ++i) box.corners[i] = std::min(radii[i], most);
    box.bounds = {-box.half.x, -box.half.y, size.x, size.y};
    return box;
}

Outline Outline::Ellipse(Vec2 size) {
    Outline ellipse(Kind::Ellipse);
    ellipse.half = size / 2;
    ellipse.bounds = {-ellipse.half.x, -ellipse.half.y, size.x, size.y};
    return ellipse;
}

Outline Outline::Line(std::vector<Vec2> points, float width) {
    Outline line(Kind::Line);
    line.SetPoints(std::move(points), width / 2);
    return line;
}

Outline Outline::Polygon(std::vector<Vec2> points, float radius) {
    Outline polygon(Kind::Polygon);
    polygon.SetPoints(std::move(points), radius);
    return polygon;
}

void Outline::SetPoints(std::vector<Vec2> all, float grownBy) {
    points = std::move(all);
    grown = grownBy;
    const Rect bare = Surrounding(points);
    bounds = {bare.x - grown, bare.y - grown, bare.width + 2 * grown, bare.height + 2 * grown};
}

// Folds the point into one quadrant and measures from the centre of that corner's circle. With
// half sides of 5 and a radius of 2, the point (6, 7) gives q = (3, 4) and a distance of 5 - 2 =
// 3. Away from the corner the nearer straight side decides. Positive y is the upper half here,
// hence corners 0 and 1.
static float ToBox(Vec2 p, Vec2 half, const std::array<float, 4>& corners) {
    const float radius = corners[p.y > 0 ? (p.x < 0 ? 0 : 1) : (p.x < 0 ? 3 : 2)];
    const Vec2 q{std::abs(p.x) - half.x + radius, std::abs(p.y) - half.y + radius};
    const bool isAtCorner = q.x > 0 && q.y > 0;
    return (isAtCorner ? Length(q) : std::max(q.x, q.y)) - radius;
}

/// Walks to the nearest point of the ellipse along its circles of curvature; three steps are exact to a thousandth.
static float ToEllipse(Vec2 p, Vec2 half) {
    // The ellipse is symmetric, so one quadrant is enough; the clamping of t below keeps the
    // search in it.
    const Vec2 from{std::abs(p.x), std::abs(p.y)};
    const float spread = half.x * half.x - half.y * half.y;
    Vec2 t{0.70710678f, 0.70710678f}, nearest;
    for (int i = 0; i < 4; ++i) {
        // The centre of curvature at the current guess; the circle around it hugs the ellipse
        // there, so aiming along it lands close to the nearest point.
        const Vec2 center{spread * t.x * t.x * t.x / half.x, -spread * t.y * t.y * t.y / half.y};
        const Vec2 out = half * t - center, to = from - center;
        const Vec2 aim = center + to * (Length(out) / std::max(Length(to), 1e-6f));
        t = {std::clamp(aim.x / half.x, 0.0f, 1.0f), std::clamp(aim.y / half.y, 0.0f, 1.0f)};
        t = t / std::max(Length(t), 1e-6f);
        nearest = half * t;
    }
    const Vec2 scaled{from.x / half.x, from.y / half.y};
    const float away = Length(from - nearest);
    // The length has no sign, so the ellipse equation supplies it: a sum below 1 means inside.
    return Dot(scaled, scaled) < 1 ? -away : away;
}

// Stays squared so that Distance takes one root after its loop instead of one for each segment.
// The clamp stops at the ends, which makes them round: from (0, 0) to (10, 0), the point (13, 4)
// is measured from (10, 0) and gives 25. Two equal points count as a single one.
static float SquaredToSegment(Vec2 p, Vec2 a, Vec2 b) {
    const Vec2 along = b - a, to = p - a;
    const float length = Dot(along, along);
    const Vec2 rest = length > 0 ? to - along * std::clamp(Dot(to, along) / length, 0.0f, 1.0f) : to;
    return Dot(rest, rest);
}

float Outline::Distance(Vec2 p) const {
    if (kind == Kind::Box) return ToBox(p, half, corners);
    if (kind == Kind::Ellipse) return ToEllipse(p, half);

    float squared = Dot(p - points.front(), p - points.front());
    for (std::size_t i = 1; i < points.size(); ++i) {
        squared = std::min(squared, SquaredToSegment(p, points[i - 1], points[i]));
    }
    if (kind == Kind::Line) return std::sqrt(squared) - grown;

    // The loop above leaves the shape open; this is the edge from the last point back to the
    // first.
    squared = std::min(squared, SquaredToSegment(p, points.back(), points.front()));
    bool inside = false;
    for (std::size_t i = 0, last = points.size() - 1; i < points.size(); last = i++) {
        const Vec2 a = points[i], b = points[last];
        // Counts edges crossed on the way towards larger x; an odd number means inside. Level
        // edges fail the first test, so the division never meets a zero height.
        if ((a.y > p.y) != (b.y > p.y) && p.x < a.x + (b.x - a.x) * (p.y - a.y) / (b.y - a.y)) inside = !inside;
    }
    // Subtracting after the sign is set moves the whole outline outwards, inside and outside
    // alike.
    return (inside ? -std::sqrt(squared) : std::sqrt(squared)) - grown;
}

// A Catmull-Rom curve, which passes through the given points. Each stretch yields its start and
// nine points between, so three points become 30 when closed, and 21 when open, where the end is
// added separately. Open curves repeat their end points as missing neighbours and need at least
// one point.
std::vector<Vec2> Smoothed(const std::vector<Vec2>& points, bool closed) {
    constexpr int Steps = 10;
    const int count = static_cast<int>(points.size());
    const auto point = [&](int i) {
        return points[static_cast<std::size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))];
    };
    std::vector<Vec2> curve;
    for (int i = 0; i < (closed ? count : count - 1); ++i) {
        const Vec2 a = point(i - 1), b = point(i), c = point(i + 1), d = point(i + 2);
        for (int step = 0; step < Steps; ++step) {
            const float t = static_cast<float>(step) / Steps;
            curve.push_back(
                (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) /
                2);
        }
    }
    if (!closed) curve.push_back(points.back());
    return curve;
}

}  // namespace packer
