/*
 * Draws a sprite, or the shape of a material in its place, into the object's rectangle. A full
 * picture goes to the painter whole; a partly filled one is split into the sprite's pieces, and
 * each is cut as a polygon along lines that are the same for all, so the edge runs straight across
 * them.
 */
#include "ui/Image.h"

#include "draw/Polygon.h"
#include "draw/SpritePieces.h"

namespace engine {

ENGINE_COMPONENT(Image);

void Image::SetNativeSize() {
    if (*sprite) Owner().SetSize(sprite.Get()->Size());
}

Rect Image::Area() const {
    const Rect whole = Owner().LocalRect();
    const Vec2 size = sprite.Get()->Size();
    if (!keepAspect || size.x <= 0 || size.y <= 0) return whole;
    // The smaller of the two ratios fits both sides: a sprite of 100 by 50 in 300 by 100 is scaled
    // by 2, not 3, and lies centred as 200 by 100.
    const Vec2 fitting = size * std::min(whole.width / size.x, whole.height / size.y);
    const Vec2 corner = whole.Center() - fitting / 2;
    return {corner.x, corner.y, fitting.x, fitting.y};
}

static Polygon ToPolygon(const SpritePiece& piece, Color color) {
    Polygon polygon;
    polygon.Add({piece.min, color, piece.uvMin});
    polygon.Add({{piece.max.x, piece.min.y}, color, {piece.uvMax.x, piece.uvMin.y}});
    polygon.Add({piece.max, color, piece.uvMax});
    polygon.Add({{piece.min.x, piece.max.y}, color, {piece.uvMin.x, piece.uvMax.y}});
    return polygon;
}

void Image::Draw(Painter& painter) {
    if (const Sprite* shape = material.Mask(Owner().LocalRect()))
        return painter.Draw(*shape, Owner().LocalRect(), color);
    const float share = Clamp01(fill);
    if (!*sprite || share == 0) return;
    const Rect area = Area();
    if (share == 1) return painter.Draw(**sprite, area, color);

    const auto draw = [&](const Polygon& part) { painter.Draw(part.Corners(), part.Indices(), sprite.Get()->texture); };
    const Vec2 up{0, 1}, down{0, -1}, left{-1, 0}, right{1, 0}, middle = area.Center();
    const float turn = share * 6.2831853f;
    // Points clockwise from the top: a share of 0.25 gives (1, 0), to the right.
    const Vec2 hand{std::sin(turn), std::cos(turn)};
    for (const SpritePiece& piece : SpritePieces(**sprite, area)) {
        const Polygon whole = ToPolygon(piece, color);
        // LeftOf keeps what lies to the left of a line through the point in the given direction,
        // so going up keeps the smaller x and going down the larger.
        switch (*fillFrom) {
            case From::Left:
                draw(whole.LeftOf({area.x + share * area.width, 0}, up));
                break;
            case From::Right:
                draw(whole.LeftOf({area.Max().x - share * area.width, 0}, down));
                break;
            case From::Top:
                draw(whole.LeftOf({0, area.Max().y - share * area.height}, right));
                break;
            case From::Bottom:
                draw(whole.LeftOf({0, area.y + share * area.height}, left));
                break;
            case From::Radial:
                // One cut can't leave more than half a turn, so from 0.5 on the right half is
                // drawn whole and only the left one is cut by the hand.
                if (share < 0.5f) {
                    draw(whole.LeftOf(middle, down).LeftOf(middle, hand));
                } else {
                    draw(whole.LeftOf(middle, down));
                    draw(whole.LeftOf(middle, up).LeftOf(middle, hand));
                }
        }
    }
}

}  // namespace engine
