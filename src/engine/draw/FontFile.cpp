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

/// A letter as the library draws it, and where in that picture it begins on its line.
struct Drawn {
    std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)> surface;
    int originX, originY;

    /// Counted from the origin.
    unsigned At(int x, int y) const {
        x += originX, y += originY;
        if (x < 0 || y < 0 || x >= surface->w || y >= surface->h) return 0;
        const auto* row = static_cast<const char*>(surface->pixels) + y * surface->pitch;
        return reinterpret_cast<const std::uint32_t*>(row)[x] >> 24;
    }
};

Drawn DrawWhole(TTF_Font* font, char32_t letter, float pixels, int outline) {
    // A size in points is a whole number, but the resolution that it is meant for can be anything.
    const auto resolution = static_cast<unsigned>(std::lround(std::max(pixels, 1.0f) * 72));
    TTF_SetFontSizeDPI(font, 1, resolution, resolution);
    TTF_SetFontOutline(font, 0);
    int left = 0;
    TTF_GlyphMetrics32(font, letter, &left, nullptr, nullptr, nullptr, nullptr);
    const int ascent = TTF_FontAscent(font);
    TTF_SetFontOutline(font, outline);
    return {{TTF_RenderGlyph32_Blended(font, letter, {255, 255, 255, 255}), SDL_FreeSurface},
            outline + std::max(-left, 0),
            outline + ascent};
}

/// Takes the mean of `scale` x `scale` pixels for each one, and leaves out what is empty around the letter.
Coverage Shrink(const Drawn& drawn, int scale) {
    int left = 1 << 20, right = -left, top = left, bottom = -left;
    for (int y = -drawn.originY; y < drawn.surface->h - drawn.originY; ++y) {
        for (int x = -drawn.originX; x < drawn.surface->w - drawn.originX; ++x) {
            if (drawn.At(x, y) == 0) continue;
            left = std::min(left, x), right = std::max(right, x);
            top = std::min(top, y), bottom = std::max(bottom, y);
        }
    }
    if (right < left) return {};
    const auto shrunk = [scale](int at) { return (at >= 0 ? at : at - scale + 1) / scale; };
    Coverage letter{shrunk(left), shrunk(top), shrunk(right) - shrunk(left) + 1, shrunk(bottom) - shrunk(top) + 1, {}};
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
    return whole.surface ? Shrink(whole, scale) : Coverage();
}

}  // namespace engine
