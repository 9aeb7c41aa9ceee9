#pragma once

#include <algorithm>
#include <cmath>

namespace engine {

/// For shares of a whole: what is no number counts as 0.
inline float Clamp01(float x) { return x > 0 ? std::min(x, 1.0f) : 0; }

struct Vec2 {
    float x = 0, y = 0;

    Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    Vec2 operator-() const { return {-x, -y}; }
    Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    Vec2 operator*(float by) const { return {x * by, y * by}; }
    Vec2 operator/(float by) const { return {x / by, y / by}; }
    Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    Vec2& operator*=(float by) { return *this = *this * by; }
    bool operator==(const Vec2&) const = default;

    float Length() const { return std::hypot(x, y); }
};

/// Only for records that store three numbers; the engine is flat.
struct Vec3 {
    float x = 0, y = 0, z = 0;

    operator Vec2() const { return {x, y}; }
    bool operator==(const Vec3&) const = default;
};

/// A rectangle by its lower left corner; y points up.
struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    static Rect Between(Vec2 min, Vec2 max) { return {min.x, min.y, max.x - min.x, max.y - min.y}; }
    Vec2 Min() const { return {x, y}; }
    Vec2 Max() const { return {x + width, y + height}; }
    Vec2 Size() const { return {width, height}; }
    Vec2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(Vec2 p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
    /// What both cover; without size when they lie apart.
    Rect Overlap(const Rect& o) const {
        const Vec2 min{std::max(x, o.x), std::max(y, o.y)};
        return Between(min,
                       {std::max(min.x, std::min(Max().x, o.Max().x)), std::max(min.y, std::min(Max().y, o.Max().y))});
    }
    bool operator==(const Rect&) const = default;
};

/// Distances from the four edges.
struct Insets {
    float left = 0, top = 0, right = 0, bottom = 0;

    bool IsZero() const { return left == 0 && top == 0 && right == 0 && bottom == 0; }
    bool operator==(const Insets&) const = default;
};

/// A flat transformation: the point (x, y) goes to (a x + c y + tx, b x + d y + ty).
struct Matrix {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Vec2 Apply(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    /// First `inner`, then this one.
    Matrix operator*(const Matrix& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    /// A matrix that squeezes everything flat has no inverse; it gives one that sends all points to the origin.
    Matrix Inverse() const {
        const float det = a * d - b * c;
        if (det == 0) return {0, 0, 0, 0, 0, 0};
        return {d / det, -b / det, -c / det, a / det, (c * ty - d * tx) / det, (b * tx - a * ty) / det};
    }
    /// Moved to `at`, turned by `degrees` against the clock, scaled first.
    static Matrix Of(Vec2 at, float degrees, Vec2 scale) {
        if (degrees == 0) return {scale.x, 0, 0, scale.y, at.x, at.y};
        const float turn = degrees * 0.017453292519943295f;
        const float sine = std::sin(turn), cosine = std::cos(turn);
        return {cosine * scale.x, sine * scale.x, -sine * scale.y, cosine * scale.y, at.x, at.y};
    }
    bool operator==(const Matrix&) const = default;
};

}  // namespace engine
