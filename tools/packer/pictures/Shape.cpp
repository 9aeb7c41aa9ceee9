#include "packer/pictures/Shape.h"

#include <algorithm>
#include <cmath>

namespace packer {

using engine::Matrix;
using engine::Rect;
using engine::Vec2;

float ScaleOf(const Matrix& toPixels) { return std::hypot(toPixels.a, toPixels.b); }

/// The colour at a share of the way from the first to the last.
static Pixel Blend(const std::vector<Pixel>& colors, float share) {
    if (colors.empty()) return {};
    const float place = (share > 0 ? std::min(share, 1.0f) : 0) * static_cast<float>(colors.size() - 1);
    const auto index = static_cast<std::size_t>(place);
    const float rest = place - static_cast<float>(index);
    return colors[index] * (1 - rest) + colors[std::min(index + 1, colors.size() - 1)] * rest;
}

Picture Shape::Draw(const Matrix& toPixels) const {
    const Rect bounds = outline.Bounds();
    const Matrix back = toPixels.Inverse();
    const float scale = ScaleOf(toPixels);
    const std::vector<Pixel> colors(fill.begin(), fill.end());
    float rim = 0;
    for (const Edge& border : borders) rim += border.width;

    // How much of the pixel at a point lies within the outline when that is moved inwards by `depth`.
    const auto covered = [&](Vec2 at, float depth) {
        return std::clamp(0.5f - (outline.Distance(at) + depth) * scale, 0.0f, 1.0f);
    };
    // A band along the upper or lower edge lies where a point is inside, but not the one that is the band's width away.
    const auto banded = [&](Pixel inner, const Edge& band, Vec2 away, float here) {
        if (band.width == 0) return inner;
        return inner.Under(Pixel(band.color) * std::max(0.0f, 1 - covered(away, rim) / here));
    };

    Picture picture(Area::Around(bounds, toPixels));
    const Area area = picture.Covers();
    for (int y = area.top; y < area.bottom; ++y) {
        for (int x = area.left; x < area.right; ++x) {
            const Vec2 at = back.Apply({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
            Pixel& pixel = picture.At(x, y);
            float left = covered(at, 0), depth = 0;
            for (const Edge& border : borders) {
                depth += border.width;
                const float within = std::min(left, covered(at, depth));
                pixel += Pixel(border.color) * (left - within);
                left = within;
            }
            if (left == 0) continue;
            Pixel inner = Blend(colors, (bounds.Max().y - rim - at.y) / (bounds.height - 2 * rim));
            inner = banded(inner, shine, at + Vec2{0, shine.width}, left);
            inner = banded(inner, foot, at - Vec2{0, foot.width}, left);
            pixel += inner * left;
        }
    }
    return picture;
}

}  // namespace packer
