#pragma once

#include <string>
#include <vector>

#include "simulation/restaurant/GameplayFile.h"

/// How the graphic of a kitchen item, or of a customer, is stored.
struct ResourceFilesData {
    std::string uniqueItemName;
    bool isImage = false;         ///< a picture file for each look
    std::string atlasName;        ///< set: a sprite of that atlas
    std::string atlasSpriteName;  ///< where the sprite is not called like the item
    std::string spineBundleName;  ///< where the bundle of its skeleton is not called like the item
    int upgradesNumber = 1;       ///< how many looks there are

    bool IsAtlas() const { return !atlasName.empty(); }
    bool IsSpine() const { return !isImage && !IsAtlas(); }
    const std::string& GetSpineBundleName() const { return spineBundleName.empty() ? uniqueItemName : spineBundleName; }
    /// The names become parts of paths, and may come from a downloaded file.
    static bool Validate(const ResourceFilesData& data);

    void Fields(auto& f) {
        f("uniqueItemName", uniqueItemName)("isImage", isImage)("atlasName", atlasName);
        f("atlasSpriteName", atlasSpriteName)("spineBundleName", spineBundleName)("upgradesNumber", upgradesNumber);
    }
};

/// The version list of a restaurant: its kitchen items, in the order of its file of items.
struct ResourceFilesDataList : GameplayFileBase {
    std::vector<ResourceFilesData> items;

    void Fields(auto& f) {
        GameplayFileBase::Fields(f);
        f("items", items);
    }
};
