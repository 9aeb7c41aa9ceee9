#pragma once

#include <SDL_ttf.h>

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "base/Bytes.h"

namespace engine {

/// How strongly each pixel of a letter is covered, row by row from the top.
struct Coverage {
    int left = 0, top = 0;  ///< of its first pixel, right of and below the point where the letter begins on its line
    int width = 0, height = 0;
    std::vector<std::uint8_t> pixels;
};

/// One font file, opened for measuring and for drawing.
class FontFile {
public:
    /// Throws when it is no font.
    explicit FontFile(Bytes content);

    bool Has(char32_t letter) const;
    // In shares of the font size
    float Width(const std::u32string& text) const;
    float CapitalHeight() const;

    /// A letter of so many pixels; with an outline only a line of that width along its edge.
    Coverage Draw(char32_t letter, float pixels, float outline);

private:
    struct Close {
        void operator()(TTF_Font* font) const;
    };
    using Handle = std::unique_ptr<TTF_Font, Close>;
    Handle Open() const;

    Bytes bytes;  // read from as long as the font is open
    Handle measured, drawn;
};

}  // namespace engine
