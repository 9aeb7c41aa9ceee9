#pragma once

#include <memory>

#include "base/Geometry.h"

namespace engine {

struct Coverage;
class Texture;

/// A letter drawn at one size. Its corners are pixels from the point where it begins on its line, y up.
struct Glyph {
    Vec2 min, max;
    Vec2 uvMin, uvMax;                    ///< the texture at `min` and at `max`
    std::shared_ptr<const Texture> page;  ///< none for a blank
};

/// Textures that hold many letters each, of all fonts and sizes, so that most texts take one call to draw. A full one
/// lives as long as somebody has a letter of it.
class GlyphPages {
public:
    static constexpr int Side = 1024;
    /// More than any screen needs. Then all letters are drawn anew, so that no size is remembered for good.
    static constexpr int Most = 8;

    Glyph Add(const Coverage& letter);
    /// Grows when letters of before are to be forgotten.
    int Round() const { return made / Most; }

private:
    std::shared_ptr<Texture> page;
    int made = 0;
    int x = 0, y = 0, lineHeight = 0;  // where the next one goes
};

}  // namespace engine
