/*
 * Cuts a sprite into the rectangles to draw when it is stretched over a target. Without slices
 * there is one, scaled together with its pads. With slices four lines cut each axis into three
 * bands, and where columns and rows cross there are up to nine pieces, each with its place and its
 * share of the texture. Empty ones are left out, and a sprite without a texture gives none.
 */
#include "draw/SpritePieces.h"

#include <algorithm>

#include "draw/Sprite.h"
#include "draw/Texture.h"

namespace engine {

namespace {

/// The lines that cut one axis, from the low to the high end: in canvas units and in shares of the texture.
struct Cuts {
    std::array<float, 4> at, texture;
};

/// `low` and `high` are the sprite's pads and slices at the two ends.
struct End {
    float pad, slice;
};

Cuts Cut(float from, float length, End low, End high, float spriteLength, float shrink) {
    // `spriteLength` comes without the pads, but the texture's part has them. A sprite 100 long
    // with pads of 10 and slices of 20, put at 0 with length 200 and no shrinking, is cut at -10,
    // 20, 180 and 210, and in the texture at 0, 0.25, 0.75 and 1.
    const float to = from + length, whole = spriteLength + low.pad + high.pad;
    return {{from - low.pad * shrink, from + low.slice * shrink, to - high.slice * shrink, to + high.pad * shrink},
            {0, (low.pad + low.slice) / whole, 1 - (high.pad + high.slice) / whole, 1}};
}

}  // namespace

SpritePiece SpritePiece::Whole(const Sprite& sprite, Rect to) {
    const Vec2 size = sprite.Size();
    // The pads grow with the sprite: a size of 100 drawn 200 wide doubles them. A size of zero
    // gives no stretch instead of a division by zero.
    const Vec2 stretch{size.x > 0 ? to.width / size.x : 0, size.y > 0 ? to.height / size.y : 0};
    const Insets& pad = sprite.pad;
    const Rect& part = sprite.rect;
    const Vec2 page{static_cast<float>(sprite.texture->Width()), static_cast<float>(sprite.texture->Height())};
    return {to.Min() - Vec2{pad.left, pad.bottom} * stretch,
            to.Max() + Vec2{pad.right, pad.top} * stretch,
            {part.x / page.x, (part.y + part.height) / page.y},
            {(part.x + part.width) / page.x, part.y / page.y}};
}

SpritePieces::SpritePieces(const Sprite& sprite, Rect to) {
    if (!sprite.texture) return;
    const Insets& pad = sprite.pad;
    const Insets& slice = sprite.slice;
    if (slice.IsZero()) {
        pieces[0] = SpritePiece::Whole(sprite, to);
        if (!pieces[0].IsEmpty()) count = 1;
        return;
    }
    // In a rectangle too small for its corners, they shrink but stay round.
    const auto fits = [](float room, float corners) { return corners > room ? std::max(room, 0.0f) / corners : 1; };
    // One factor serves both axes: corners 40 wide in a room of 30 give 0.75 for the heights too,
    // unless those need less. The pads shrink by it as well.
    const float shrink = std::min(fits(to.width, slice.left + slice.right), fits(to.height, slice.top + slice.bottom));
    const Vec2 size = sprite.Size();
    const Cuts columns = Cut(to.x, to.width, {pad.left, slice.left}, {pad.right, slice.right}, size.x, shrink);
    const Cuts rows = Cut(to.y, to.height, {pad.bottom, slice.bottom}, {pad.top, slice.top}, size.y, shrink);
    // The texture's rows count downwards.
    const Vec2 page{static_cast<float>(sprite.texture->Width()), static_cast<float>(sprite.texture->Height())};
    const auto uv = [&](float x, float y) {
        return Vec2{(sprite.rect.x + x * sprite.rect.width) / page.x,
                    (sprite.rect.y + (1 - y) * sprite.rect.height) / page.y};
    };
    for (std::size_t row = 0; row < 3; ++row) {
        for (std::size_t column = 0; column < 3; ++column) {
            // Neighbours take the same cut values, so no gap opens between them.
            const SpritePiece piece{{columns.at[column], rows.at[row]},
                                    {columns.at[column + 1], rows.at[row + 1]},
                                    uv(columns.texture[column], rows.texture[row]),
                                    uv(columns.texture[column + 1], rows.texture[row + 1])};
            if (!piece.IsEmpty()) pieces[count++] = piece;
        }
    }
}

}  // namespace engine
