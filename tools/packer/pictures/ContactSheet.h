#pragma once

#include <vector>

#include "engine/draw/Texture.h"
#include "packer/pictures/SpriteArtist.h"

namespace packer {

class Letters;

/// All sprites of an atlas with their names, each with the outline of its object, to be looked at.
engine::Texture DrawContactSheet(const std::vector<DrawnSprite>& sprites, Letters& letters);

}  // namespace packer
