/*
 * Sets a text in lines and draws it letter by letter. Construction reads the letters once and
 * breaks them at the style's font size; for a best fit it breaks them again at smaller sizes.
 * Drawing goes down line by line, asks the font for each glyph at the painter's density and hands
 * over one textured rectangle for each glyph that has a page.
 */
#include "draw/TextBlock.h"

#include <cmath>
#include <limits>

#include "draw/Painter.h"

namespace engine {

// Members are set in the order of their declaration, and `Break` reads the letters, the fonts and
// the width, so `lines` has to stay last.
TextBlock::TextBlock(std::string_view text, TextStyle textStyle, Vec2 room)
    : style(std::move(textStyle)),
      bold(Font::Bold() ? Font::Bold() : style.font),
      letters(style.markup ? ReadMarkup(text, style.fontSize) : PlainText(text)),
      width(style.wrap ? room.x : std::numeric_limits<float>::infinity()),
      fontSize(style.fontSize),
      lines(Break(fontSize)) {
    constexpr float smallest = 12;
    const auto fits = [room](const TextLines& broken) {
        return broken.Size().x <= room.x && broken.Size().y <= room.y && !broken.BreaksWords();
    };
    if (!style.bestFit || fontSize <= smallest || fits(lines)) return;
    float low = smallest, high = std::ceil(fontSize);  // the first is taken if nothing fits, the second is too large
    // Halves the gap, taking it that what fits also fits when smaller. If 20 is the largest size
    // to fit and the style asks for 42, the tries are 27, 19, 23, 21 and 20.
    while (high - low > 1) {
        const float middle = std::floor((low + high) / 2);
        (fits(Break(middle)) ? low : high) = middle;
    }
    fontSize = low;
    lines = Break(low);
}

TextLines TextBlock::Break(float size) const { return {letters, *style.font, *bold, size, width}; }

float TextBlock::Reach(std::size_t count) const {
    float reach = 0;
    for (std::size_t i = 0; i < std::min(count, letters.size()); ++i) reach += lines.Advance(i);
    return reach;
}

void TextBlock::Draw(Painter& painter, Vec2 at, float room, float align, const Ink& ink) const {
    for (const TextLines::Line& line : lines.All()) {
        // The height comes from the line's largest letter, so this is that letter's size, and all
        // letters of the line stand on its baseline.
        const float size = line.height / Font::LineHeight;
        DrawLine(painter, line, at + Vec2{(room - line.width) * align, -style.font->Baseline() * size}, ink);
        at.y -= line.height;
    }
}

void TextBlock::DrawLine(Painter& painter, const TextLines::Line& line, Vec2 start, const Ink& ink) const {
    static constexpr std::array<std::uint16_t, 6> rectangle{0, 1, 2, 0, 2, 3};
    constexpr float largest = 400;  // pixels; larger letters are stretched
    // A font size of 100 at density 5 would need 500 pixels, so the density becomes 4.
    const float density = std::min(painter.Density(), largest / fontSize);
    // The line moves to the nearest pixel, and so does each letter in it: their distances don't tremble when it moves.
    start = painter.ToPixelGrid(start);
    float way = 0;
    for (std::size_t i = line.begin; i < line.end; way += lines.Advance(i++)) {
        const StyledLetter& letter = letters[i];
        const Font& font = letter.isBold ? *bold : *style.font;
        const Glyph& glyph = font.Draw(letter.code, fontSize * letter.scale * density, ink.outline * density);
        // There is nothing to paint, but the loop's step still adds the letter's advance.
        if (!glyph.page) continue;
        Color color = ink.color;
        if (letter.color && !ink.plain) color = *letter.color * Color{255, 255, 255, color.a};
        // At density 2 a way of 10.3 is 20.6 pixels, rounded to 21, which is 10.5 units. `way`
        // itself stays unrounded, so the errors don't add up.
        const Vec2 at = start + Vec2{std::round(way * density) / density, 0};
        const Vec2 min = at + glyph.min / density, max = at + glyph.max / density;
        const std::array<Vertex, 4> corners{{{min, color, glyph.uvMin},
                                             {{max.x, min.y}, color, {glyph.uvMax.x, glyph.uvMin.y}},
                                             {max, color, glyph.uvMax},
                                             {{min.x, max.y}, color, {glyph.uvMin.x, glyph.uvMax.y}}}};
        painter.Draw(corners, rectangle, glyph.page);
    }
}

}  // namespace engine
