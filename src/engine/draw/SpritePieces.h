#pragma once

#include <array>
#include <span>

#include "base/Geometry.h"

namespace engine {

struct Sprite;

/// A rectangle of a sprite: where it goes, and which part of the texture it shows.
struct SpritePiece {
    Vec2 min, max;      ///< y up
    Vec2 uvMin, uvMax;  ///< the texture at `min` and at `max`

    /// All of one that has no slices.
    static SpritePiece Whole(const Sprite& sprite, Rect to);
    bool IsEmpty() const { return !(min.x < max.x && min.y < max.y); }
};

/// What a sprite falls into when it is stretched over a rectangle: one piece, or up to nine when it has slices, whose
/// corners keep their size.
class SpritePieces {
public:
    SpritePieces(const Sprite& sprite, Rect to);

    const SpritePiece* begin() const { return pieces.data(); }
    const SpritePiece* end() const { return pieces.data() + count; }

private:
    std::array<SpritePiece, 9> pieces;
    std::size_t count = 0;
};

}  // namespace engine
