/*
 * Paints textured, tinted triangles into a buffer of 32-bit pixels on the processor. After Begin
 * has set up the buffer, Draw only stores geometry and an order; Present does the painting, with
 * threads that take bands of rows. Within a band the orders run in the sequence they were given,
 * so later ones lie on top, and as no two bands share a row, the pixels need no lock. Carry splits
 * an order into rectangles and triangles, which end in Paint::Row and its Sampler. The buffer
 * holds colours multiplied by alpha, and Picture turns them back.
 */
#include "draw/SoftwareRenderer.h"

#include <algorithm>
#include <atomic>
#include <cmath>
#include <cstring>
#include <utility>

#include "base/Team.h"
#include "draw/Lanes.h"
#include "draw/Texture.h"

namespace engine {

namespace {

/// A value that changes evenly over the picture, by its value at the middle of pixel (0, 0).
struct Slope {
    float start = 0, perX = 0, perY = 0;

    float At(int x, int y) const { return start + static_cast<float>(x) * perX + static_cast<float>(y) * perY; }
};

/// The first pixel whose middle lies at or right of (below) `edge`.
int FirstPixel(float edge) {
    // The limit keeps the conversion to int in range, and with -far as the first argument of max a
    // NaN becomes -far. An edge at 2.5 gives pixel 2, one at 2.6 gives 3. Used for both ends of a
    // span, it makes shapes that touch share no pixel.
    constexpr float far = 1e6f;
    return static_cast<int>(std::ceil(std::min(std::max(-far, edge), far) - 0.5f));
}

/// 16 bits stand behind the point.
std::int64_t Fixed(float value) { return std::llround(value * 65536); }
// It is added once to the start of a row. 0.999 is 65470, and with 128 more it passes 65536, so
// the place moves on to the next texel with share 0.
constexpr std::int64_t HalfShare = 128;  // of those 16 bits only 8 count, and are rounded

/// A texture, seen between its pixels. Places have 16 bits behind the point.
class Sampler {
public:
    // Keeps a bare pointer to the texels, so the texture has to outlive it; the order's shared_ptr
    // sees to that.
    explicit Sampler(const Texture& texture)
        : texels(texture.Pixels().data()), columns(texture.Width()), rows(texture.Height()) {}

    /// The two lines of the texture around a height.
    struct Lines {
        const Color *upper, *lower;
        std::uint16_t share;
    };
    Lines LinesAt(std::int64_t y) const {
        return {texels + Within(y >> 16, rows) * columns, texels + Within((y >> 16) + 1, rows) * columns, Share(y)};
    }
    [[gnu::always_inline]] Lanes At(const Lines& lines, std::int64_t x) const {
        const std::int64_t left = x >> 16;
        // Both neighbours have to exist for the copy of eight bytes in one go; at the borders each
        // index is held inside instead.
        const bool isInside = left >= 0 && left + 1 < columns;
        const auto pair = [&](const Color* line) -> std::uint64_t {
            std::array<Color, 2> both;
            if (isInside)
                std::memcpy(both.data(), line + left, sizeof both);
            else
                both = {line[Within(left, columns)], line[Within(left + 1, columns)]};
            return std::bit_cast<std::uint64_t>(both);
        };
        const std::uint64_t upper = pair(lines.upper), lower = pair(lines.lower);
        // Alpha is the top byte of each 32-bit half. If all four texels have none, the result is
        // empty whatever their colours, and the mixing is saved.
        constexpr std::uint64_t alphas = 0xFF000000'FF000000;
        return ((upper | lower) & alphas) == 0 ? Lanes{} : Mix(upper, lower, Share(x), lines.share);
    }
    /// Whether nothing changes between two places: then all texels from one to the other are alike in each line.
    bool IsEven(const Lines& lines, std::int64_t from, std::int64_t to) const {
        // A mirrored texture runs backwards, hence min and max. The last place also reads the
        // texel after it, hence the + 1.
        const std::int64_t first = Within(std::min(from, to) >> 16, columns);
        const std::int64_t last = Within((std::max(from, to) >> 16) + 1, columns);
        const auto isOneColor = [=](const Color* line) {  // each is like the next one
            // The line is compared with itself moved by one texel: for 2 to 5, texels 2 to 4
            // against 3 to 5. With a single column the length is 0, which counts as alike.
            return std::memcmp(line + first, line + first + 1, static_cast<std::size_t>(last - first) * 4) == 0;
        };
        return isOneColor(lines.upper) && (lines.lower == lines.upper || isOneColor(lines.lower));
    }

private:
    // The upper 8 of the 16 bits behind the point: 0.25 is 16384 and gives 64.
    static std::uint16_t Share(std::int64_t at) { return static_cast<std::uint16_t>(at >> 8 & 255); }
    static std::int64_t Within(std::int64_t at, std::int64_t count) {
        return std::clamp(at, std::int64_t(0), count - 1);
    }

    const Color* texels;
    std::int64_t columns, rows;
};

}  // namespace

/// What the pixels of a triangle get.
struct SoftwareRenderer::Paint {
    const Texture& texture;
    Blend blend;
    PixelArea area;           // nothing is painted outside of it
    Slope u, v;               // texels, from the middle of the first one
    Lanes tint = WhiteLanes;  // used when the colour is the same all over
    bool isGradient = false;
    // Red, green, blue and alpha; set only along with isGradient, when they replace tint.
    std::array<Slope, 4> channels;

    Lanes TintAt(int x, int y) const {
        const auto channel = [&](const Slope& slope) {
            // Rounding can carry a slope a little past its corner values, and below 0 it wouldn't
            // fit the unsigned type.
            return static_cast<std::uint16_t>(std::clamp(slope.At(x, y), 0.0f, 255.0f));
        };
        return Lanes{channel(channels[0]), channel(channels[1]), channel(channels[2]), channel(channels[3])};
    }

    /// Puts one colour on all of them.
    void Fill(std::uint32_t* from, std::uint32_t* to, Lanes color) const {
        if (color[3] == 0) return;
        if (blend == Blend::Alpha) {
            // Its alpha counts as full for the same reason as in Put; the real one enters only
            // through ShareOf.
            const std::uint32_t full = FromLanes(color) | 0xFF000000;
            // Ten pixels make two groups of four, and the loop below paints the other two. Blend
            // modes other than Alpha go through that loop alone.
            for (; to - from >= 4; from += 4) {
                FourPixels pixels{full, full, full, full};
                if (color[3] != 255) {
                    std::memcpy(&pixels, from, sizeof pixels);
                    pixels = Mix(pixels, full, ShareOf(color[3]));
                }
                std::memcpy(from, &pixels, sizeof pixels);
            }
        }
        for (; from != to; ++from) Put(*from, color);
    }

    void Put(std::uint32_t& pixel, Lanes color) const {
        const std::uint16_t alpha = color[3];
        if (alpha == 0) return;
        // What lies on the picture is multiplied by its alpha, so that of the new colour counts as full here.
        color[3] = 255;
        // An opaque colour hides what is below, so the pixel needn't be read.
        if (alpha == 255 && blend == Blend::Alpha) {
            pixel = FromLanes(color);
            return;
        }
        const Lanes below = ToLanes(pixel);
        // Alpha takes away from what is below as much as the new colour covers; the other mode
        // leaves it whole and adds the new colour, weakened by its alpha.
        if (blend == Blend::Alpha)
            pixel = FromLanes(Mix(below, color, ShareOf(alpha)));
        else
            pixel = FromLanes(Plus(below, Mix(Lanes{}, color, ShareOf(alpha))));
    }

    /// Paints a row of pixels.
    void Row(std::uint32_t* row, int y, int left, int right) const {
        const Sampler sampler(texture);
        // White would change nothing, so the multiplication is left out for it.
        const bool isTinted = FromLanes(tint) != ~0u;
        std::int64_t atU = Fixed(u.At(left, y)) + HalfShare, atV = Fixed(v.At(left, y)) + HalfShare;
        const std::int64_t stepU = Fixed(u.perX), stepV = Fixed(v.perX);
        Sampler::Lines lines = sampler.LinesAt(atV);
        // Without a change of line, tint or texel the row has one colour, so a single sample is
        // enough. The end tested is the place of the last pixel, right - left - 1 steps on; left <
        // right keeps that count from being negative.
        if (stepV == 0 && !isGradient && left < right && sampler.IsEven(lines, atU, atU + stepU * (right - left - 1)))
            return Fill(row + left, row + right, Times(sampler.At(lines, atU), tint));
        for (int x = left; x < right; ++x, atU += stepU) {
            // The exchange hands over the old height and then moves on, so the first pixel uses
            // the start itself. Rows of an upright rectangle have stepV 0 and keep the lines found
            // above.
            if (stepV != 0) lines = sampler.LinesAt(std::exchange(atV, atV + stepV));
            Lanes color = sampler.At(lines, atU);
            if (isGradient)
                color = Times(color, TintAt(x, y));
            else if (isTinted)
                color = Times(color, tint);
            Put(row[x], color);
        }
    }
};

void SoftwareRenderer::Begin(int pictureWidth, int pictureHeight, Color ground) {
    width = pictureWidth;
    height = pictureHeight;
    Lanes color = ToLanes(ground);
    // The ground is multiplied by its alpha like the rest of the buffer; a fully transparent one
    // begins as nothing.
    color = Mix(Lanes{}, Lanes{color[0], color[1], color[2], 255}, ShareOf(ground.a));
    pixels.assign(static_cast<std::size_t>(width) * static_cast<std::size_t>(height), FromLanes(color));
    clip = {0, 0, width, height};
    orders.clear();
    corners.clear();
    indices.clear();
}

void SoftwareRenderer::Draw(const Mesh& mesh, const std::shared_ptr<const Texture>& texture, Blend blend) {
    texture->Pixels();  // waits here for what is still being decoded
    // The corners of all meshes share one list, so indices are moved by what is there already:
    // after 400 corners, index 2 becomes 402.
    const auto first = static_cast<std::uint32_t>(corners.size());
    const std::size_t begin = indices.size();
    corners.insert(corners.end(), mesh.corners.begin(), mesh.corners.end());
    for (const std::uint32_t index : mesh.indices) indices.push_back(first + index);
    // The clip is copied into the order, so a later Clip leaves this one as it is. Holding the
    // texture keeps it alive until Present.
    orders.push_back({texture, blend, clip, begin, indices.size()});
}

/// One for all pictures of the program, as they are drawn one after the other.
static Team& Painters() {
    static Team team(static_cast<int>(std::thread::hardware_concurrency()) - 1);
    return team;
}

void SoftwareRenderer::Present() {
    constexpr int rows = 32;  // that one thread takes at a time
    // Each fetch_add hands out a band no other thread gets: 0, 32, 64 and so on. At a height of
    // 1080 the last begins at 1056 and reaches past the picture, where the order's clip ends it.
    std::atomic<int> next = 0;
    Painters().Do([&] {
        for (int top = next.fetch_add(rows); top < height; top = next.fetch_add(rows))
            for (const Order& order : orders) Carry(order, top, top + rows);
    });
    // Do has to return only when the bands are finished, since the threads read orders. Once it is
    // empty, a further Present, such as the one in Picture, paints nothing twice.
    orders.clear();
}

void SoftwareRenderer::Carry(const Order& order, int top, int bottom) {
    Paint paint{*order.texture, order.blend, order.clip, {}, {}, WhiteLanes, false, {}};
    // A copy of the order's clip is narrowed to this band, so the drawing below can't touch rows
    // of another thread.
    paint.area.top = std::max(paint.area.top, top);
    paint.area.bottom = std::min(paint.area.bottom, bottom);
    if (paint.area.top >= paint.area.bottom) return;
    const auto corner = [this](std::size_t at) -> const Vertex& { return corners[indices[at]]; };
    // One or two indices left over at the end make no triangle and are passed over.
    for (std::size_t i = order.begin; i + 2 < order.end; i += 3) {
        const Vertex &a = corner(i), &b = corner(i + 1), &c = corner(i + 2);
        // Most of what comes are upright rectangles of two triangles: a b c, a c d.
        if (i + 5 < order.end && indices[i + 3] == indices[i] && indices[i + 4] == indices[i + 2]) {
            const Vertex& d = corner(i + 5);
            const bool isUpright = a.at.y == b.at.y && b.at.x == c.at.x && c.at.y == d.at.y && d.at.x == a.at.x;
            // The texture too has to run along the axes, in one colour; a quad whose picture is
            // turned by 90 degrees is drawn as two triangles.
            const bool isEven = a.uv.y == b.uv.y && b.uv.x == c.uv.x && c.uv.y == d.uv.y && d.uv.x == a.uv.x &&
                                a.color == b.color && b.color == c.color && c.color == d.color;
            if (isUpright && isEven) {
                DrawRectangle(a, c, paint);
                // With the 3 of the loop itself this passes both triangles.
                i += 3;
                continue;
            }
        }
        DrawTriangle(a, b, c, paint);
    }
}

// The two corners may come in any order: min and max find the span, while the signed size makes
// the texture run backwards where it is mirrored.
void SoftwareRenderer::DrawRectangle(const Vertex& first, const Vertex& opposite, const Paint& base) {
    const Vec2 size = opposite.at - first.at;
    const PixelArea& area = base.area;
    const int top = std::max(FirstPixel(std::min(first.at.y, opposite.at.y)), area.top);
    const int bottom = std::min(FirstPixel(std::max(first.at.y, opposite.at.y)), area.bottom);
    if (top >= bottom) return;
    const int left = std::max(FirstPixel(std::min(first.at.x, opposite.at.x)), area.left);
    const int right = std::min(FirstPixel(std::max(first.at.x, opposite.at.x)), area.right);
    // Past this point neither side of size is 0, so along can divide by it.
    if (left >= right) return;

    Paint paint = base;
    // Where the texture begins at the middle of pixel 0, and how far it goes with each pixel.
    const auto along = [](float from, float length, float uvFrom, float uvTo, int texels) {
        // 50 texels over 100 pixels from 10 on give 0.5 a pixel and a start of -5.25. Pixel 10 is
        // then at -0.25: a quarter of a texel in, less the half by which texel middles are offset.
        const float per = (uvTo - uvFrom) * static_cast<float>(texels) / length;
        return std::pair{uvFrom * static_cast<float>(texels) - 0.5f + (0.5f - from) * per, per};
    };
    const auto [startU, perX] = along(first.at.x, size.x, first.uv.x, opposite.uv.x, paint.texture.Width());
    const auto [startV, perY] = along(first.at.y, size.y, first.uv.y, opposite.uv.y, paint.texture.Height());
    paint.u = {startU, perX, 0};
    paint.v = {startV, 0, perY};
    paint.tint = ToLanes(first.color);
    for (int y = top; y < bottom; ++y) paint.Row(&pixels[static_cast<std::size_t>(y) * width], y, left, right);
}

void SoftwareRenderer::DrawTriangle(const Vertex& a, const Vertex& b, const Vertex& c, const Paint& base) {
    const Vec2 toB = b.at - a.at, toC = c.at - a.at;
    // Twice the area, with a sign for the direction of turning. The sign cancels in slope, so both
    // directions are painted; 0 means a line or a point and couldn't be divided by.
    const float area = toB.x * toC.y - toB.y * toC.x;
    if (area == 0) return;
    std::array<Vec2, 3> down{a.at, b.at, c.at};
    // Equal heights are ordered by x, so the ends of an edge come in the same order whichever
    // triangle it belongs to.
    std::sort(down.begin(), down.end(), [](Vec2 p, Vec2 q) { return p.y < q.y || (p.y == q.y && p.x < q.x); });
    const int top = std::max(FirstPixel(down[0].y), base.area.top);
    const int bottom = std::min(FirstPixel(down[2].y), base.area.bottom);
    if (top >= bottom) return;

    const auto slope = [&](float atA, float atB, float atC) {
        const float riseB = atB - atA, riseC = atC - atA;
        // Solves for the plane through three values. With corners (0, 0), (10, 0), (0, 10) and
        // values 0, 20, 0 the area is 100, perX is 2 and perY 0; the middle of pixel 0 gets 1.
        const float perX = (riseB * toC.y - riseC * toB.y) / area, perY = (riseC * toB.x - riseB * toC.x) / area;
        return Slope{atA + (0.5f - a.at.x) * perX + (0.5f - a.at.y) * perY, perX, perY};
    };
    Paint paint = base;
    const float columns = static_cast<float>(paint.texture.Width()), rows = static_cast<float>(paint.texture.Height());
    paint.u = slope(a.uv.x * columns - 0.5f, b.uv.x * columns - 0.5f, c.uv.x * columns - 0.5f);
    paint.v = slope(a.uv.y * rows - 0.5f, b.uv.y * rows - 0.5f, c.uv.y * rows - 0.5f);
    paint.tint = ToLanes(a.color);
    paint.isGradient = a.color != b.color || b.color != c.color;
    if (paint.isGradient) {
        paint.channels = {slope(a.color.r, b.color.r, c.color.r), slope(a.color.g, b.color.g, c.color.g),
                          slope(a.color.b, b.color.b, c.color.b), slope(a.color.a, b.color.a, c.color.a)};
    }

    // Each edge is followed from its upper end, so that neighbours with a common one leave no gap and no overlap.
    const auto crossing = [](Vec2 from, Vec2 to, float y) {
        // The heights differ wherever this is called: a row's middle lies between the two ends,
        // and for a flat top the short edge is the lower one from the start.
        return from.x + (to.x - from.x) * ((y - from.y) / (to.y - from.y));
    };
    for (int y = top; y < bottom; ++y) {
        const float middle = static_cast<float>(y) + 0.5f;
        const float longEdge = crossing(down[0], down[2], middle);
        const float shortEdge =
            middle < down[1].y ? crossing(down[0], down[1], middle) : crossing(down[1], down[2], middle);
        // The short edge may lie on either side of the long one. If no pixel middle is between
        // them, left isn't below right and Row paints nothing.
        const int left = std::max(FirstPixel(std::min(longEdge, shortEdge)), base.area.left);
        const int right = std::min(FirstPixel(std::max(longEdge, shortEdge)), base.area.right);
        paint.Row(&pixels[static_cast<std::size_t>(y) * width], y, left, right);
    }
}

std::shared_ptr<Texture> SoftwareRenderer::Picture() {
    // Orders still waiting are painted first, or they would be absent from the picture.
    Present();
    std::vector<Color> colors;
    colors.reserve(pixels.size());
    for (const std::uint32_t pixel : pixels) {
        auto color = std::bit_cast<Color>(pixel);
        // Alpha 0 can't be divided by, and at 255 the colour is already as it should be.
        if (color.a != 0 && color.a != 255) {
            const auto straight = [&color](int channel) {
                // Half of alpha is added to round: 64 at alpha 128 becomes 16384 / 128 = 128. A
                // channel above its alpha would pass 255 and is held there.
                return static_cast<std::uint8_t>(std::min((channel * 255 + color.a / 2) / color.a, 255));
            };
            color = {straight(color.r), straight(color.g), straight(color.b), color.a};
        }
        colors.push_back(color);
    }
    return std::make_shared<Texture>(width, height, std::move(colors));
}

}  // namespace engine
