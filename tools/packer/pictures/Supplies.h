#pragma once

#include "packer/pictures/Letters.h"
#include "packer/pictures/PictureSet.h"

namespace packer {

/// What pictures are made from, besides their sources: the packages that `npm ci` installs.
struct Supplies {
    explicit Supplies(std::filesystem::path folder)
        : modules(std::move(folder)),
          set(modules / "@lobehub/fluent-emoji-3d/assets"),
          letters(modules / "@expo-google-fonts/baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf") {}

    /// A file of a package, installed here or, where node looks as well, further up. Throws when it is nowhere.
    std::filesystem::path Installed(const std::filesystem::path& file) const;

    std::filesystem::path modules;
    PictureSet set;
    Letters letters;
};

}  // namespace packer
