#pragma once

#include "engine/draw/Texture.h"

namespace packer {

struct AtlasSource;
struct Supplies;

/// All sprites of an atlas with their names, to be looked at.
engine::Texture DrawContactSheet(const AtlasSource& atlas, Supplies& supplies);

}  // namespace packer
