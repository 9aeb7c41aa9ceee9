/*
 * Breaks styled letters into lines for a given width. The advances are measured first; then they
 * are added up, and a line is closed at each line feed, or at its latest blank when a letter goes
 * over the edge. `Add` trims and measures each closed line and lets the total size grow.
 */
#include "draw/TextLines.h"

#include <algorithm>

namespace engine {

static bool IsBlank(char32_t code) { return code == ' ' || code == '\n' || code == '\t' || code == 0x3000; }

TextLines::TextLines(const StyledText& text, const Font& font, const Font& bold, float fontSize, float room) {
    advances.reserve(text.size());
    for (std::size_t i = 0; i < text.size(); ++i) {
        const StyledLetter& letter = text[i];
        // The next letter counts only within the same weight, as the other weight is measured by
        // the other font.
        const bool goesOn = i + 1 < text.size() && text[i + 1].isBold == letter.isBold;
        const Font& own = letter.isBold ? bold : font;
        advances.push_back(letter.code == '\n'
                               ? 0
                               : own.Advance(letter.code, goesOn ? text[i + 1].code : 0) * letter.scale * fontSize);
    }
    std::size_t begin = 0, lastBlank = 0;  // the latest place after a blank, or `begin`
    float width = 0;
    constexpr float tolerance = 0.01f;  // a text fits the width that was measured for it
    for (std::size_t i = 0; i < text.size(); ++i) {
        if (text[i].code == '\n') {
            Add(text, begin, i, fontSize);
            begin = lastBlank = i + 1;
            width = 0;
            continue;
        }
        width += advances[i];
        if (IsBlank(text[i].code)) {
            lastBlank = i + 1;
        } else if (width > room + tolerance && i > begin) {
            // Without a blank in this line the word is cut before this letter. At least one letter
            // stays, however narrow the room.
            if (lastBlank == begin) breaksWords = true, lastBlank = i;
            Add(text, begin, lastBlank, fontSize);
            begin = lastBlank;
            // The letters behind the break are added up anew. With advances of 10 and a room of
            // 35, `ab cd` overflows at c, which then starts the next line.
            i = begin - 1;
            width = 0;
        }
    }
    // An empty text, or one that ends in a line feed, gets an empty line here.
    Add(text, begin, text.size(), fontSize);
}

void TextLines::Add(const StyledText& text, std::size_t begin, std::size_t end, float fontSize) {
    while (end > begin && IsBlank(text[end - 1].code)) --end;
    Line line{begin, end, 0, 0};
    // An empty line is as high as one of scale 1.
    float largest = begin == end ? 1 : 0;
    for (std::size_t i = begin; i < end; ++i) {
        line.width += advances[i];
        largest = std::max(largest, text[i].scale);
    }
    line.height = largest * fontSize * Font::LineHeight;
    size = {std::max(size.x, line.width), size.y + line.height};
    lines.push_back(line);
}

}  // namespace engine
