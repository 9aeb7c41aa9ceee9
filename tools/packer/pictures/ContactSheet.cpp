/*
 * Draws all sprites of an atlas onto one picture, in rows, each with its name beneath it. The
 * parts are drawn and moved into place first, as the size of the sheet is known only after the
 * last one.
 */
#include "packer/pictures/ContactSheet.h"

#include <algorithm>

#include "packer/pictures/SpriteArtist.h"
#include "packer/pictures/Supplies.h"

namespace packer {

using engine::Color;

static constexpr int SheetWidth = 1920, Gap = 24, NameHeight = 22;

/// A soft checkerboard shows what is clear and what is white.
static Picture DrawGround(Area area) {
    const Pixel light(Color{0xE2, 0xCB, 0xA0}), dark(Color{0xD6, 0xBC, 0x8E});
    Picture ground(area);
    for (int y = area.top; y < area.bottom; ++y)
        for (int x = area.left; x < area.right; ++x) ground.At(x, y) = (x / 16 + y / 16) % 2 == 0 ? light : dark;
    return ground;
}

engine::Texture DrawContactSheet(const AtlasSource& atlas, Supplies& supplies) {
    SpriteArtist artist(atlas, supplies);
    std::vector<Picture> parts;
    int x = Gap, y = Gap, rowHeight = 0;
    for (const SpriteSource& sprite : atlas.sprites) {
        Picture picture = artist.Draw(sprite).picture;
        Picture name = supplies.letters.Draw(sprite.name, NameHeight, {0x6B, 0x34, 0x10});
        const Area area = picture.Covers(), text = name.Covers();
        const int width = std::max(area.Width(), text.Width());
        // The first sprite of a row stays there even if it is too wide; the sheet grows to hold
        // it.
        if (x > Gap && x + width + Gap > SheetWidth) {
            x = Gap, y += rowHeight + Gap;
            rowHeight = 0;
        }
        // Picture and name are centred on the wider of the two: a picture of 100 above a name of
        // 160 moves in by 30. Subtracting `left` and `top` makes up for areas that don't begin at
        // 0.
        picture.Move(x + (width - area.Width()) / 2 - area.left, y - area.top);
        name.Move(x + (width - text.Width()) / 2 - text.left, y + area.Height() - text.top);
        x += width + Gap;
        rowHeight = std::max(rowHeight, area.Height() + text.Height());
        parts.push_back(std::move(picture));
        parts.push_back(std::move(name));
    }
    Picture sheet = DrawGround({0, 0, std::max(SheetWidth, Area::Around(parts).right + Gap), y + rowHeight + Gap});
    for (const Picture& part : parts) sheet.Lay(part);
    return sheet.ToTexture();
}

}  // namespace packer
