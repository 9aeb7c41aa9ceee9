/*
 * Checks an entry of a version list before its names become parts of paths.
 */
#include "simulation/restaurant/ResourceFilesData.h"

#include "simulation/restaurant/MorvikUtilities.h"

bool ResourceFilesData::Validate(const ResourceFilesData& data) {
    // Picture file and atlas exclude each other; with neither, the item is a skeleton.
    if (data.uniqueItemName.empty() || (data.isImage && data.IsAtlas()) || data.upgradesNumber <= 0) return false;
    for (const std::string* name :
         {&data.uniqueItemName, &data.atlasName, &data.atlasSpriteName, &data.spineBundleName})
        if (!MorvikUtilities::IsPlainName(*name)) return false;
    return true;
}
