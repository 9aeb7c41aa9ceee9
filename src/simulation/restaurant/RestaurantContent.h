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
    bool isReady = false;       ///< it stands, and a level was set up in it
    std::string itemsFilepath;  ///< for error reports
    std::string atlasPath;      ///< the bundle of its atlas, dishes and menu; a newer one may come while it stands
    std::vector<ResourceFilesData> items;
    std::shared_ptr<const SpriteAtlas> atlas, upgradeAtlas;

    const ResourceFilesData* Find(const std::string& item) const;
    /// None when no atlas has it.
    SpritePtr GetAtlasSprite(const std::string& name) const;
    /// What the sprite of an item is called, with its upgrade when it has several looks.
    std::string AtlasSpriteName(const std::string& item) const;

    /// The menu of its recipes, none when it has none.
    std::shared_ptr<const Template> GetMenuBundleGo() const;

    // What dishes look like in orders
    /// The pictures for the player's upgrades by dish, and some that are parts of others.
    std::map<std::string, SpritePtr> GetBubbleSprites() const;
    /// What is to be filled with those pictures; none for an unknown dish.
    std::shared_ptr<const Template> GetGameplaySupportObject(const std::string& dish) const;
};
