#include "ui/Text.h"

#include <limits>

#include "base/Records.h"

namespace engine {

ENGINE_COMPONENT(Text);

static constexpr float Endless = std::numeric_limits<float>::infinity();

void ReadText(std::string_view text, Edge& out) {
    const std::size_t blank = text.find(' ');
    FieldText<float>::Read(text.substr(0, blank), out.width);
    if (blank != text.npos) ReadText(text.substr(blank + 1), out.color);
}

void ReadText(std::string_view json, TermParameters& out) { FromJson(json, out.all); }

void Text::SetText(std::string to) {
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
    if (!shown) shown = Terms::Translate(*term, parameters->all);
    return *shown;
}

void Text::Changed() {
    shown.reset();
    block.reset();
    if (fit->width || fit->height) World::Current().AskForArrange(*this);
}

void Text::OnCreate() {
    if (!term->empty()) Changed();
    Terms::Changed->Add(this, &Text::Changed);
}

void Text::Arrange() {
    if (fit->width) {
        const float width = PreferredWidth();
        Owner().SetSize({maxWidth > 0 && width > maxWidth ? EvenWidth() : width, Owner().Size().y});
    }
    if (fit->height) Owner().SetSize({Owner().Size().x, PreferredHeight()});
}

float Text::EvenWidth() const {
    const TextStyle style = Style();
    const auto height = [&](float width) { return TextBlock(Get(), style, {width, Endless}).Size().y; };
    const float most = height(maxWidth);
    float narrow = 0, wide = maxWidth;
    while (wide - narrow > 8) {
        const float middle = (narrow + wide) / 2;
        (height(middle) > most ? narrow : wide) = middle;
    }
    return wide;
}

TextStyle Text::Style() const {
    const bool wraps = wrap && (!fit->width || maxWidth > 0);
    return {*font ? *font : Font::Bold(), fontSize, wraps, bestFit, markup};
}

const TextBlock* Text::Block() const {
    const TextStyle style = Style();
    if (!style.font) return nullptr;
    // Only what matters, so that one that doesn't go by its rectangle isn't set anew with each new size.
    const Vec2 size = Owner().Size(), room{style.wrap || bestFit ? size.x : Endless, bestFit ? size.y : Endless};
    if (!block || style != blockStyle || room != blockRoom) {
        block.emplace(Get(), style, room);
        blockStyle = style;
        blockRoom = room;
    }
    return &*block;
}

float Text::PreferredWidth() const {
    TextStyle style = Style();
    if (!style.font) return 0;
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
        draw(below, {ink * Color{255, 255, 255, color->a}, true, width});
    };
    if (shadow->width > 0) {
        if (outline->width > 0) drawBehind(shadow->width, shadow->color, outline->width);
        drawBehind(shadow->width, shadow->color, 0);
    }
    if (outline->width > 0) drawBehind(0, outline->color, outline->width);
    draw(0, {color});
}

}  // namespace engine
