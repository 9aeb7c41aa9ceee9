#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Geometry.h"
#include "engine/draw/Texture.h"

namespace packer {

/// A colour with its alpha multiplied in, so that mixing, scaling and blurring need no care at transparent edges.
struct Pixel {
    float r = 0, g = 0, b = 0, a = 0;

    Pixel() = default;
    Pixel(float red, float green, float blue, float alpha) : r(red), g(green), b(blue), a(alpha) {}
    Pixel(engine::Color color);

    Pixel operator+(Pixel o) const { return {r + o.r, g + o.g, b + o.b, a + o.a}; }
    Pixel operator*(float by) const { return {r * by, g * by, b * by, a * by}; }
    Pixel& operator+=(Pixel o) { return *this = *this + o; }
    /// This one under `top`.
    Pixel Under(Pixel top) const { return *this * (1 - top.a) + top; }
    engine::Color ToColor() const;
};

class Picture;

/// Whole pixels, y down; right and bottom are the first ones outside.
struct Area {
    int left = 0, top = 0, right = 0, bottom = 0;

    int Width() const { return right - left; }
    int Height() const { return bottom - top; }
    engine::Vec2 Size() const { return {static_cast<float>(Width()), static_cast<float>(Height())}; }
    bool IsEmpty() const { return right <= left || bottom <= top; }
    Area Grown(int by) const { return {left - by, top - by, right + by, bottom + by}; }
    Area Joined(Area o) const;
    Area Common(Area o) const;
    bool operator==(const Area&) const = default;

    static Area Around(std::span<const Picture> pictures);
    /// All pixels that the rectangle touches after the transformation.
    static Area Around(engine::Rect rect, const engine::Matrix& toPixels);
};

/// A piece of an endless grid of pixels. It knows its place there, so layers that were blurred, moved or cut still fit
/// together.
class Picture {
public:
    Picture() = default;
    explicit Picture(Area area);
    explicit Picture(const engine::Texture& texture);

    const Area& Covers() const { return area; }
    Pixel& At(int x, int y) { return pixels[Index(x, y)]; }
    const Pixel& At(int x, int y) const { return pixels[Index(x, y)]; }
    Pixel* Row(int y) { return &pixels[Index(area.left, y)]; }
    const Pixel* Row(int y) const { return &pixels[Index(area.left, y)]; }
    std::span<Pixel> Pixels() { return pixels; }

    void Move(int x, int y);
    /// Lays `top` over this picture, which keeps its area. Inside: only where this one shows something.
    void Lay(const Picture& top, bool inside = false);
    /// The part in that area, which may reach over the edges.
    Picture Cut(Area part) const;
    /// Gaussian; the picture grows by what spills over its edges.
    Picture Blurred(float deviation) const;
    /// Scaled, turned and placed with a sharp cubic filter that also averages when pixels are joined.
    Picture Transformed(const engine::Matrix& toPixels) const;

    engine::Texture ToTexture() const;

private:
    std::size_t Index(int x, int y) const {
        return static_cast<std::size_t>(y - area.top) * static_cast<std::size_t>(area.Width()) +
               static_cast<std::size_t>(x - area.left);
    }

    Area area;
    std::vector<Pixel> pixels;
};

}  // namespace packer
