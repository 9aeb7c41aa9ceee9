/*
 * Holds either a plain text or a term, sets it in lines as a block when one is asked for, and
 * paints that block. The setters and a change of language go through Changed, which drops both
 * caches, the translation and the block; Get and Block fill them again when next called. When a
 * side follows the text, Changed also asks the world for Arrange, which sets the width before the
 * height because the height is measured in the width then in force.
 */
#include "ui/Text.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "base/Records.h"
#include "base/Text.h"

namespace engine {

ENGINE_COMPONENT(Text);

static constexpr float Endless = std::numeric_limits<float>::infinity();

// "4 #5A2A00" is cut at the first blank into width and colour; a text without a blank, such as
// "4", leaves the colour as it was.
void ReadText(std::string_view text, Edge& out) {
    const std::size_t blank = text.find(' ');
    FieldText<float>::Read(text.substr(0, blank), out.width);
    if (blank != text.npos) ReadText(text.substr(blank + 1), out.color);
}

void ReadText(std::string_view json, TermParameters& out) { FromJson(json, out.all); }

void Text::SetText(std::string to) {
    // Get returns the plain text only while the term is empty, so an old term has to go.
    term = "";
    text = std::move(to);
    Changed();
}

void Text::SetTerm(std::string to, Terms::Params params, std::optional<bool> fitsBest) {
    term = std::move(to);
    if (!params.empty()) parameters->all = std::move(params);
    if (fitsBest) bestFit = *fitsBest;
    Changed();
}

const std::string& Text::Get() const {
    if (term->empty()) return text;
    // Translated at the first call and kept until Changed, so the reference handed out for a term
    // holds no longer than that.
    if (!shown) shown = Terms::Translate(*term, parameters->all);
    return *shown;
}

void Text::Changed() {
    shown.reset();
    block.reset();
    // Only with such a side does the object's size depend on the words; otherwise it is enough
    // that the next call of Block sets them anew.
    if (fit->width || fit->height) World::Current().AskForArrange(*this);
}

void Text::OnCreate() {
    if (!term->empty()) Changed();
    Terms::Changed->Add(this, &Text::Changed);
}

void Text::Arrange() {
    if (fit->width) {
        const float width = PreferredWidth();
        // With maxWidth 300, a text 250 wide gets 250, while one 420 wide is put in several lines
        // and gets their even width, at most 300.
        Owner().SetSize({maxWidth > 0 && width > maxWidth ? EvenWidth() : width, Owner().Size().y});
    }
    if (fit->height) Owner().SetSize({Owner().Size().x, PreferredHeight()});
}

/// The narrowest in which the text takes no more lines than in the widest, and for which no word is broken.
static float EvenWidth(const std::string& text, const TextStyle& style, float widest) {
    const auto sizeIn = [&](std::string_view part, float width) {
        return TextBlock(part, style, {width, Endless}).Size();
    };
    const float most = sizeIn(text, widest).y;
    float narrow = 0, wide = widest;
    // The longest word is the lower bound, so that none gets broken. If it is wider than the
    // widest allowed, the loop below doesn't run and the widest is returned.
    for (const std::string_view word : Split(text, ' ')) narrow = std::max(narrow, sizeIn(word, Endless).x);
    // Halves the span until it is 8 or less: between 100 and 300 it tries 200, then 150 or 250.
    // The wide end always keeps to the height allowed, which is why it is the result.
    while (wide - narrow > 8) {
        const float middle = (narrow + wide) / 2;
        (sizeIn(text, middle).y > most ? narrow : wide) = middle;
    }
    return wide;
}

float Text::EvenWidth() const { return engine::EvenWidth(Get(), Style(), maxWidth); }

TextStyle Text::Style() const {
    // A width that follows the text gives no edge to wrap at, unless maxWidth sets one.
    const bool wraps = wrap && (!fit->width || maxWidth > 0);
    return {*font ? *font : Font::Bold(), fontSize, wraps, bestFit, markup};
}

/// Even lines are about equally long, so that no last word stands alone; a text that had to shrink stays as it is.
static TextBlock InLines(const std::string& text, TextStyle style, Vec2 room, bool even) {
    TextBlock block(text, style, room);
    // One and a half line heights lie between one line and two, and a single line has nothing to
    // even out.
    if (!even || !style.wrap || block.Size().y < style.fontSize * Font::LineHeight * 1.5f) return block;
    // Setting the text once more at its full size shows whether it had shrunk: if the sizes
    // differ, the first block stays. From here on bestFit is off, so the narrower room below can't
    // shrink the letters.
    if (std::exchange(style.bestFit, false) && TextBlock(text, style, room).Size() != block.Size()) return block;
    return {text, style, {EvenWidth(text, style, room.x), room.y}};
}

const TextBlock* Text::Block() const {
    const TextStyle style = Style();
    if (!style.font) return nullptr;
    // Only what matters, so that one that doesn't go by its rectangle isn't set anew with each new size.
    const Vec2 size = Owner().Size(), room{style.wrap || bestFit ? size.x : Endless, bestFit ? size.y : Endless};
    // The text itself isn't compared here; whoever changes it has to call Changed.
    if (!block || style != blockStyle || room != blockRoom) {
        // Only centred text gets even lines, and not when the width follows the text, since
        // Arrange has chosen the even width already.
        block = InLines(Get(), style, room, align->x == 0.5f && !fit->width);
        blockStyle = style;
        blockRoom = room;
    }
    return &*block;
}

float Text::PreferredWidth() const {
    TextStyle style = Style();
    if (!style.font) return 0;
    // Block can't be used here, as it may depend on the width that is being worked out. Without
    // wrapping and shrinking the text needs no room to be measured in.
    style.wrap = style.bestFit = false;
    return TextBlock(Get(), std::move(style), {}).Size().x;
}

float Text::PreferredHeight() const {
    const TextBlock* lines = Block();
    return lines ? lines->Size().y : 0;
}

float Text::Reach(std::size_t letters) const {
    const TextBlock* lines = Block();
    return lines ? lines->Reach(letters) : 0;
}

void Text::Draw(Painter& painter) {
    const TextBlock* lines = Block();
    if (!lines) return;
    const Rect rect = Owner().LocalRect();
    const Vec2 corner{rect.x, rect.Max().y - (rect.height - lines->Size().y) * (1 - align->y)};
    const auto draw = [&](float below, const TextBlock::Ink& ink) {
        lines->Draw(painter, corner - Vec2{0, below}, rect.width, align->x, ink);
    };
    const auto drawBehind = [&](float below, Color ink, float width) {
        // The alpha of the text's own colour is multiplied in, so shadow and outline fade together
        // with the letters.
        draw(below, {ink * Color{255, 255, 255, color->a}, true, width});
    };
    // Painted from back to front, as later ink covers earlier ink. The shadow takes on the
    // outline's width too, so that it has the shape of the outlined letters.
    if (shadow->width > 0) {
        if (outline->width > 0) drawBehind(shadow->width, shadow->color, outline->width);
        drawBehind(shadow->width, shadow->color, 0);
    }
    if (outline->width > 0) drawBehind(0, outline->color, outline->width);
    draw(0, {color});
}

}  // namespace engine
