#pragma once

#include "data/tables/RestaurantTables.h"
#include "engine/draw/Sprite.h"

/// What the kitchen's upgrade screen shows.
struct UpgradeArgs {
    int mapId = 1;  ///< the restaurant
    std::shared_ptr<const SpriteAtlas> atlasHub{};
    const UpgradeCfg* upgradeCfg = nullptr;
    UpgradeTab upgradeTab = UpgradeTab::Ingredient;
};

namespace UIUtils {

/// Opens it, if the restaurant's pictures and its table are there.
void OpenUpgrade(int resId);

}  // namespace UIUtils
