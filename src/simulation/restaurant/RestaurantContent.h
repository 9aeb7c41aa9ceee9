#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/scene/Template.h"
#include "simulation/restaurant/ResourceFilesData.h"

/// What was loaded for the restaurant that is built: its items, and the pictures that they use.
struct RestaurantContent {
    int restaurant = 0;
    bool isBuilt = false;       ///< it stands, and its first level was set up
    std::string itemsFilepath;  ///< for error reports
    std::vector<ResourceFilesData> items;
    std::shared_ptr<const SpriteAtlas> atlas, upgradeAtlas;
    std::shared_ptr<const Template> menu;  ///< of its recipes; not every restaurant has one

    const ResourceFilesData* Find(const std::string& item) const;
    /// None when no atlas has it.
    SpritePtr GetAtlasSprite(const std::string& name) const;
    /// What the sprite of an item is called, with its upgrade when it has several looks.
    std::string AtlasSpriteName(const std::string& item) const;
};
