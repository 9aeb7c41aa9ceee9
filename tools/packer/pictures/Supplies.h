#pragma once

#include "packer/pictures/Letters.h"
#include "packer/pictures/PictureSet.h"

namespace packer {

/// What pictures are made from, besides their sources: the two packages that `npm ci` installs.
struct Supplies {
    explicit Supplies(const std::filesystem::path& modules)
        : set(modules / "@lobehub/fluent-emoji-3d/assets"),
          letters(modules / "@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf") {}

    PictureSet set;
    Letters letters;
};

}  // namespace packer
