/*
 * Does arithmetic on premultiplied float pixels that have a place in an unbounded grid. Textures
 * enter with their corner at 0, 0; layering, blurring and transforming then stay in floats, and
 * ToTexture divides the alpha out again and rounds to bytes. At and Row don't check bounds, so the
 * loops here clip to a common area or test coordinates first. Move and Lay change the picture
 * itself, while Cut, Blurred and Transformed return new ones.
 */
#include "packer/pictures/Picture.h"

#include <algorithm>
#include <cmath>

#include "packer/pictures/Bounds.h"

namespace packer {

using engine::Color;
using engine::Matrix;
using engine::Rect;
using engine::Vec2;

// Brings bytes to 0..1 and multiplies the alpha in: red 255 with alpha 51 becomes r = 0.2, a =
// 0.2.
Pixel::Pixel(Color color) : a(static_cast<float>(color.a) / 255) {
    const float share = a / 255;
    r = static_cast<float>(color.r) * share, g = static_cast<float>(color.g) * share;
    b = static_cast<float>(color.b) * share;
}

Color Pixel::ToColor() const {
    const auto byte = [](float share) { return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); };
    // An alpha that rounds to byte 0 leaves here, so the divisions below never see a zero.
    if (byte(a) == 0) return {0, 0, 0, 0};
    return {byte(r / a), byte(g / a), byte(b / a), byte(a)};
}

// An empty area must not count: the default one at 0, 0 would otherwise stretch the result to the
// origin.
Area Area::Joined(Area o) const {
    if (IsEmpty()) return o;
    if (o.IsEmpty()) return *this;
    return {std::min(left, o.left), std::min(top, o.top), std::max(right, o.right), std::max(bottom, o.bottom)};
}

// Areas that don't meet give right below left or bottom below top. IsEmpty reports that, and loops
// over the result simply don't run.
Area Area::Common(Area o) const {
    return {std::max(left, o.left), std::max(top, o.top), std::min(right, o.right), std::min(bottom, o.bottom)};
}

Area Area::Around(std::span<const Picture> pictures) {
    Area all;
    for (const Picture& picture : pictures) all = all.Joined(picture.Covers());
    return all;
}

Area Area::Around(Rect rect, const Matrix& toPixels) {
    std::array<Vec2, 4> corners = Corners(rect);
    for (Vec2& corner : corners) corner = toPixels.Apply(corner);
    const Rect all = Surrounding(corners);
    constexpr float Slack = 0.001f;  // of the transformation's own rounding
    // A right edge computed as 10.0004 still ends at 10 instead of claiming another column that
    // would stay almost empty.
    const auto down = [](float x) { return static_cast<int>(std::floor(x + Slack)); };
    const auto up = [](float x) { return static_cast<int>(std::ceil(x - Slack)); };
    return {down(all.x), down(all.y), up(all.Max().x), up(all.Max().y)};
}

Picture::Picture(Area covers) : area(covers) {
    // Sides in the wrong order would give negative sizes, which turn huge when cast for the
    // resize.
    if (area.IsEmpty()) area = {};
    pixels.resize(static_cast<std::size_t>(area.Width()) * static_cast<std::size_t>(area.Height()));
}

// Filling the vector from colours runs each through the converting Pixel constructor, which
// multiplies the alpha in.
Picture::Picture(const engine::Texture& texture)
    : area{0, 0, texture.Width(), texture.Height()}, pixels(texture.Pixels().begin(), texture.Pixels().end()) {}

void Picture::Move(int x, int y) { area = {area.left + x, area.top + y, area.right + x, area.bottom + y}; }

void Picture::Lay(const Picture& top, bool inside) {
    const Area common = area.Common(top.area);
    for (int y = common.top; y < common.bottom; ++y) {
        for (int x = common.left; x < common.right; ++x) {
            Pixel& ground = At(x, y);
            const Pixel over = top.At(x, y);
            // Weighting by the ground's alpha leaves empty ground empty and lets full ground take
            // the layer as it is.
            ground = ground.Under(inside ? over * ground.a : over);
        }
    }
}

// The result covers the whole requested part; what lies beyond this picture's edges stays
// transparent.
Picture Picture::Cut(Area part) const {
    Picture result(part);
    const Area common = area.Common(part);
    for (int y = common.top; y < common.bottom; ++y)
        std::copy_n(&At(common.left, y), std::max(common.Width(), 0), &result.At(common.left, y));
    return result;
}

// Blurs along rows, then along columns, which gives the same as a square kernel for far less work.
// The kernel ends at three deviations: a deviation of 2 reaches 6 pixels and has 13 weights.
Picture Picture::Blurred(float deviation) const {
    const int reach = static_cast<int>(std::ceil(deviation * 3));
    if (reach <= 0 || area.IsEmpty()) return *this;
    std::vector<float> weights;
    float sum = 0;
    for (int i = -reach; i <= reach; ++i) {
        const float x = static_cast<float>(i) / deviation;
        sum += weights.emplace_back(std::exp(-x * x / 2));
    }
    // Makes up for the tails cut off, so that an even surface keeps its colour and alpha.
    for (float& weight : weights) weight /= sum;

    Picture wide(Area{area.left - reach, area.top, area.right + reach, area.bottom});
    for (int y = area.top; y < area.bottom; ++y) {
        for (int x = area.left; x < area.right; ++x) {
            const Pixel from = At(x, y);
            // Each pixel is spread to its neighbours rather than gathered from them, so
            // transparent ones can be skipped outright.
            if (from.a == 0) continue;
            Pixel* to = &wide.At(x - reach, y);
            for (const float weight : weights) *to++ += from * weight;
        }
    }
    // This is as wide as the first pass's picture and taller by the reach above and below, so the
    // same x means the same column in both rows.
    Picture result(area.Grown(reach));
    for (int y = area.top; y < area.bottom; ++y) {
        for (int i = -reach; i <= reach; ++i) {
            const float weight = weights[static_cast<std::size_t>(i + reach)];
            const Pixel* from = wide.Row(y);
            Pixel* to = result.Row(y + i);
            for (int x = 0; x < result.area.Width(); ++x) to[x] += from[x] * weight;
        }
    }
    return result;
}

/// Catmull-Rom: sharp, hardly any ringing.
static float Cubic(float x) {
    x = std::abs(x);
    if (x >= 2) return 0;
    // The weight is 1 at distance 0 and 0 at 1 and 2, so a sample right on a pixel's middle takes
    // that pixel alone.
    return x < 1 ? (1.5f * x - 2.5f) * x * x + 1 : ((-0.5f * x + 2.5f) * x - 4) * x + 2;
}

namespace {

/// The source pixels that one target pixel sees along one axis, with their weights.
struct Taps {
    int first = 0;
    std::vector<float> weights;

    // The middle of pixel i is at i + 0.5, hence the halves. A centre of 10.5 with spread 1 sees
    // pixels 8 to 12, of which 10 gets all the weight. Dividing by the sum keeps brightness even
    // wherever the centre falls.
    void Set(float center, float spread) {
        first = static_cast<int>(std::ceil(center - 2 * spread - 0.5f));
        const int last = static_cast<int>(std::floor(center + 2 * spread - 0.5f));
        weights.clear();
        float sum = 0;
        for (int i = first; i <= last; ++i) {
            sum += weights.emplace_back(Cubic((static_cast<float>(i) + 0.5f - center) / spread));
        }
        for (float& weight : weights) weight /= sum;
    }
};

}  // namespace

// Goes through the target pixels, takes each one's middle back into the source and filters there
// along both source axes. The matrix therefore has to be invertible.
Picture Picture::Transformed(const Matrix& toPixels) const {
    const Rect all{static_cast<float>(area.left), static_cast<float>(area.top), static_cast<float>(area.Width()),
                   static_cast<float>(area.Height())};
    const Matrix back = toPixels.Inverse();
    // How many source pixels a target pixel spans along each axis of the source.
    const float spreadX = std::max(1.0f, 1 / std::hypot(toPixels.a, toPixels.b));
    // Shrinking to a quarter gives a spread of 4, so the filter averages over all that merges.
    // When enlarging it stays at 1, since a narrower filter could fall between source pixels.
    const float spreadY = std::max(1.0f, 1 / std::hypot(toPixels.c, toPixels.d));
    Picture result(Area::Around(all, toPixels).Grown(1));
    // Unless it is turned, all rows see the same columns and the other way round.
    const bool isUpright = toPixels.b == 0 && toPixels.c == 0;
    std::vector<Taps> columns(static_cast<std::size_t>(result.area.Width()));
    Taps down;
    for (int y = result.area.top; y < result.area.bottom; ++y) {
        for (int x = result.area.left; x < result.area.right; ++x) {
            const Vec2 center = back.Apply({static_cast<float>(x) + 0.5f, static_cast<float>(y) + 0.5f});
            Taps& across = columns[static_cast<std::size_t>(x - result.area.left)];
            // Upright, the column taps from the first row serve all later rows, and the row taps
            // are set once at each row's start. When turned, both depend on x and y and are set
            // again for each pixel.
            if (!isUpright || y == result.area.top) across.Set(center.x, spreadX);
            if (!isUpright || x == result.area.left) down.Set(center.y, spreadY);
            Pixel sum;
            for (std::size_t j = 0; j < down.weights.size(); ++j) {
                const int fromY = down.first + static_cast<int>(j);
                // Skipped taps keep their share of the weight, so the surroundings count as
                // transparent and edges fade out.
                if (fromY < area.top || fromY >= area.bottom) continue;
                Pixel row;
                for (std::size_t i = 0; i < across.weights.size(); ++i) {
                    const int fromX = across.first + static_cast<int>(i);
                    if (fromX >= area.left && fromX < area.right) row += At(fromX, fromY) * across.weights[i];
                }
                sum += row * down.weights[j];
            }
            // The filter overshoots at hard edges, and what is left of a colour in the faintest pixels is noise.
            if (sum.a > 1) sum = sum * (1 / sum.a);
            // This also drops negative sums from the filter's negative lobes, so the clamp below
            // always gets an upper limit above 0.
            if (sum.a < 0.03f) continue;
            const auto within = [&sum](float share) { return std::clamp(share, 0.0f, sum.a); };
            result.At(x, y) = {within(sum.r), within(sum.g), within(sum.b), sum.a};
        }
    }
    return result;
}

// Only size and colours are passed on; the place in the grid is lost, so read it from Covers when
// it matters.
engine::Texture Picture::ToTexture() const {
    std::vector<Color> colors;
    colors.reserve(pixels.size());
    for (const Pixel pixel : pixels) colors.push_back(pixel.ToColor());
    return {area.Width(), area.Height(), std::move(colors)};
}

}  // namespace packer
