#pragma once

#include <cstdint>
#include <memory>
#include <unordered_map>
#include <vector>

#include "base/Bytes.h"
#include "draw/GlyphPages.h"

namespace engine {

class FontFile;

/// Letters from a list of files: one that is missing in the first comes from the next.
///
/// Lengths are shares of the font size, so that a text takes the same room at every resolution; the letters themselves
/// are drawn anew for each size in pixels.
class Font {
public:
    /// Throws when one of the files is no font.
    explicit Font(std::vector<Bytes> contents);
    ~Font();

    /// The one called "bold" in the content, for what names none. None without content.
    static const std::shared_ptr<const Font>& Bold();

    /// Lines are so high, with the capital letters in their middle.
    static constexpr float LineHeight = 1.2f;
    /// From the upper edge of a line down to where the letters stand.
    float Baseline() const { return baseline; }
    /// The way from one letter to the next in its line; 0 stands for none.
    float Advance(char32_t letter, char32_t next) const;

    /// A letter of so many pixels, or the line of that width along its edge, half of which lies outside.
    const Glyph& Draw(char32_t letter, float pixels, float outline = 0) const;

private:
    FontFile& FileOf(char32_t letter) const;

    std::vector<std::unique_ptr<FontFile>> files;
    float baseline = 0;
    mutable std::unordered_map<std::uint64_t, float> advances;
    mutable std::unordered_map<std::uint64_t, Glyph> glyphs;
    mutable int round = 0;  // of the pages that hold them
};
using FontPtr = std::shared_ptr<const Font>;

}  // namespace engine
