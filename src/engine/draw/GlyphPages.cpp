/*
 * Packs letters into shared textures, line by line from the top, each line as high as its highest
 * letter. A full page is merely let go here; the glyphs that point to it keep it alive.
 */
#include "draw/GlyphPages.h"

#include <algorithm>

#include "draw/FontFile.h"
#include "draw/Texture.h"

namespace engine {

Glyph GlyphPages::Add(const Coverage& letter) {
    constexpr int gap = 1;  // smooth drawing must not meet the neighbour
    const int width = letter.width + gap, height = letter.height + gap;
    if (letter.pixels.empty() || width > Side || height > Side) return {};
    // The line breaks first, because the test for a full page needs the new y.
    if (x + width > Side) x = 0, y += std::exchange(lineHeight, 0);
    if (!page || y + height > Side) {
        page = std::make_shared<Texture>(Side, Side, std::vector(Side * Side, Color{255, 255, 255, 0}));
        x = y = lineHeight = 0;
        ++made;
    }
    std::vector<Color> colors;
    colors.reserve(letter.pixels.size());
    for (const std::uint8_t alpha : letter.pixels) colors.push_back({255, 255, 255, alpha});
    page->Write(x, y, letter.width, letter.height, colors);

    const auto point = [](int right, int down) { return Vec2{static_cast<float>(right), static_cast<float>(down)}; };
    const Vec2 size = point(letter.width, letter.height), corner = point(letter.left, -letter.top - letter.height);
    // `min` is the lower left corner, so it takes the larger v: a letter 25 high at y 40 has v 65
    // / 1024 there and 40 / 1024 at `max`.
    const Glyph glyph{corner, corner + size, point(x, y + letter.height) / Side, point(x + letter.width, y) / Side,
                      page};
    x += width;
    lineHeight = std::max(lineHeight, height);
    return glyph;
}

}  // namespace engine
