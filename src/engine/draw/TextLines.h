#pragma once

#include <vector>

#include "draw/Font.h"
#include "draw/StyledText.h"

namespace engine {

/// A text broken into lines. All lengths are canvas units.
class TextLines {
public:
    struct Line {
        std::size_t begin, end;  ///< its letters
        float width, height;
    };

    TextLines() = default;
    /// Lines that get wider than `room` are broken at blanks, and inside a word only when it is too long by itself.
    TextLines(const StyledText& text, const Font& font, const Font& bold, float fontSize, float room);

    const std::vector<Line>& All() const { return lines; }
    /// How far a letter reaches to the next one in its line.
    float Advance(std::size_t letter) const { return advances[letter]; }
    Vec2 Size() const { return size; }
    bool BreaksWords() const { return breaksWords; }

private:
    void Add(const StyledText& text, std::size_t begin, std::size_t end, float fontSize);

    std::vector<Line> lines;
    std::vector<float> advances;
    Vec2 size;
    bool breaksWords = false;
};

}  // namespace engine
