#include "draw/FontFile.h"

#include <SDL_ttf.h>

#include <algorithm>
#include <cmath>

#include "base/Error.h"
#include "base/Text.h"

namespace engine {

/// Letters are measured at so many pixels, so that rounding to whole ones doesn't matter.
static constexpr int MeasuredSize = 1000;

void FontFile::Close::operator()(TTF_Font* font) const { TTF_CloseFont(font); }

FontFile::FontFile(Bytes content) : bytes(std::move(content)), measured(Open()), drawn(Open()) {}

FontFile::Handle FontFile::Open() const {
    if (!TTF_WasInit()) TTF_Init();
    Handle font(TTF_OpenFontRW(SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), 1, MeasuredSize));
    if (!font) throw Error(std::string("A font can't be read: ") + TTF_GetError());
    TTF_SetFontHinting(font.get(), TTF_HINTING_NONE);
    return font;
}

bool FontFile::Has(char32_t letter) const { return TTF_GlyphIsProvided32(measured.get(), letter) != 0; }

float FontFile::Width(const std::u32string& text) const {
    // The library counts what hangs over at the ends, too; blanks there keep it out.
    const auto width = [this](const std::u32string& padded) {
        int pixels = 0;
        TTF_SizeUTF8(measured.get(), ToUtf8(padded).c_str(), &pixels, nullptr);
        return static_cast<float>(pixels);
    };
    return (width(U" " + text + U" ") - width(U"  ")) / MeasuredSize;
}

float FontFile::CapitalHeight() const {
    int height = 0;
    TTF_GlyphMetrics32(measured.get(), 'H', nullptr, nullptr, nullptr, &height, nullptr);
    return static_cast<float>(height) / MeasuredSize;
}

namespace {

/// A letter as the library draws it. Places are counted from where it begins on its line, downwards.
struct Drawn {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface;
    int originX, originY;
    int left, right, top, bottom;  ///< what is drawn lies between these

    unsigned At(int x, int y) const {
        x += originX, y += originY;
        if (x < 0 || y < 0 || x >= surface->w || y >= surface->h) return 0;
        const auto* row = static_cast<const char*>(surface->pixels) + y * surface->pitch;
        return reinterpret_cast<const std::uint32_t*>(row)[x] >> 24;
    }
};

Drawn DrawWhole(TTF_Font* font, char32_t letter, float pixels, int reach) {
    // A size in points is a whole number, but the resolution that it is meant for can be anything.
    const auto resolution = static_cast<unsigned>(std::lround(std::max(pixels, 1.0f) * 72));
    TTF_SetFontSizeDPI(font, 1, resolution, resolution);
    TTF_SetFontOutline(font, 0);
    int left = 0, right = 0, bottom = 0, top = 0;
    TTF_GlyphMetrics32(font, letter, &left, &right, &bottom, &top, nullptr);
    const int ascent = TTF_FontAscent(font);
    TTF_SetFontOutline(font, reach);
    return {{TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255}), SDL_FreeSurface},
            reach + std::max(-left, 0),
            reach + ascent,
            left - reach,
            right + reach,
            -top - reach,
            -bottom + reach};
}

/// Takes the mean of `scale` x `scale` pixels for each one.
Coverage Shrink(const Drawn& drawn, int scale) {
    const auto low = [scale](int at) { return (at >= 0 ? at : at - scale + 1) / scale; };
    const auto high = [&](int at) { return low(at + scale - 1); };
    Coverage letter{low(drawn.left), low(drawn.top), 0, 0, {}};
    letter.width = high(drawn.right) - letter.left;
    letter.height = high(drawn.bottom) - letter.top;
    letter.pixels.reserve(static_cast<std::size_t>(letter.width * letter.height));
    for (int y = letter.top; y < letter.top + letter.height; ++y) {
        for (int x = letter.left; x < letter.left + letter.width; ++x) {
            unsigned sum = 0;
            for (int part = 0; part < scale * scale; ++part)
                sum += drawn.At(x * scale + part % scale, y * scale + part / scale);
            letter.pixels.push_back(static_cast<std::uint8_t>(sum / static_cast<unsigned>(scale * scale)));
        }
    }
    return letter;
}

}  // namespace

Coverage FontFile::Draw(char32_t letter, float pixels, float outline) {
    // The library knows only whole pixels for outlines, so they are drawn at twice the size.
    const int scale = outline > 0 ? 2 : 1;
    const auto reach = static_cast<int>(std::lround(outline / 2 * static_cast<float>(scale)));
    const Drawn whole = DrawWhole(drawn.get(), letter, pixels * static_cast<float>(scale), reach);
    const bool isBlank = whole.right - whole.left <= 2 * reach;
    return whole.surface && !isBlank ? Shrink(whole, scale) : Coverage();
}

}  // namespace engine
