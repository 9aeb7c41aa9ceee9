#include "simulation/restaurant/RestaurantContent.h"

#include <algorithm>

#include "simulation/customers/RestaurantUpgradeManager.h"

const ResourceFilesData* RestaurantContent::Find(const std::string& item) const {
    const auto found = std::ranges::find(items, item, &ResourceFilesData::uniqueItemName);
    return found == items.end() ? nullptr : &*found;
}

SpritePtr RestaurantContent::GetAtlasSprite(const std::string& name) const {
    for (const auto& each : {atlas, upgradeAtlas})
        if (SpritePtr found = each ? each->Get(name) : nullptr) return found;
    return nullptr;
}

std::string RestaurantContent::AtlasSpriteName(const std::string& item) const {
    const ResourceFilesData* data = Find(item);
    if (!data) return item;
    const std::string& name = data->atlasSpriteName.empty() ? item : data->atlasSpriteName;
    return data->upgradesNumber > 1 ? name + RestaurantUpgradeManager::GetSubfix(item) : name;
}
