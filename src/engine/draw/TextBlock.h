#pragma once

#include "draw/TextLines.h"

namespace engine {

class Painter;

/// How a text is set.
struct TextStyle {
    FontPtr font;
    float fontSize = 42;
    /// Goes to the next line at the edge of the room.
    bool wrap = true;
    /// Takes the largest whole font size, up to its own, with which the text fits the room.
    bool bestFit = false;
    /// Whether tags such as <b> count.
    bool markup = false;

    bool operator==(const TextStyle&) const = default;
};

/// A text set in lines, ready to be drawn at any resolution.
class TextBlock {
public:
    /// The style must have a font.
    TextBlock(std::string_view text, TextStyle textStyle, Vec2 room);

    Vec2 Size() const { return lines.Size(); }
    /// How far the first letters of a single line reach.
    float Reach(std::size_t count) const;
    /// Letters with a colour of their own keep it, unless `plain` is set. With an outline only a line of that width
    /// along their edges is drawn.
    struct Ink {
        Color color;
        bool plain = false;
        float outline = 0;
    };
    /// `at` is the upper left corner, `width` the room in which lines are aligned by a share of what they leave.
    void Draw(Painter& painter, Vec2 at, float width, float align, const Ink& ink) const;

private:
    TextLines Break(float size) const;
    void DrawLine(Painter& painter, const TextLines::Line& line, Vec2 start, const Ink& ink) const;

    TextStyle style;
    FontPtr bold;  // for letters between <b> and </b>
    StyledText letters;
    float width;
    float fontSize;  // the one that fits
    TextLines lines;
};

}  // namespace engine
