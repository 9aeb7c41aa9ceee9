#pragma once

#include "packer/pictures/AtlasSource.h"
#include "packer/pictures/Picture.h"

namespace packer {

struct Supplies;

/// A sprite as it goes into an atlas.
struct DrawnSprite {
    std::string name;
    Picture picture;
    float scale = 1;  ///< pixels per canvas unit
    engine::Vec2 pivot;
    engine::Insets slice, pad;
};

/// Draws the sprites of one atlas source, which must be free of faults (see `CheckAtlas`).
class SpriteArtist {
public:
    SpriteArtist(const AtlasSource& atlasSource, Supplies& withSupplies) : atlas(atlasSource), supplies(withSupplies) {}

    DrawnSprite Draw(const SpriteSource& sprite);
    /// The object that the sprite stands for, in canvas units around the middle that its layers lie around.
    engine::Rect Frame(const SpriteSource& sprite) const;

private:
    Picture Draw(const Layer& layer, const engine::Matrix& toPixels);
    Picture Draw(const Group& layers, const engine::Matrix& toPixels);
    Picture Draw(const Shape& shape, const engine::Matrix& toPixels);
    Picture Draw(const SetPicture& picture, const engine::Matrix& toPixels);
    Picture Draw(const SpritePicture& picture, const engine::Matrix& toPixels);
    Picture Draw(const Lettering& lettering, const engine::Matrix& toPixels);

    engine::Rect Bounds(const Group& layers) const;
    engine::Rect Bounds(const Shape& shape) const;
    engine::Rect Bounds(const SetPicture& picture) const;
    engine::Rect Bounds(const SpritePicture& picture) const;
    engine::Rect Bounds(const Lettering& lettering) const;
    /// From the layer's own units to those around it.
    engine::Matrix Placed(const Layer& layer) const;

    const AtlasSource& atlas;
    Supplies& supplies;
};

}  // namespace packer
