/*
 * Answers questions about the loaded restaurant by item or dish name: which entry describes it,
 * which sprite it uses and which object its bundle holds. Sprites come from the two atlases held
 * here, while menu and dish objects are fetched from the bundle at atlasPath on each call. Names
 * of upgraded pictures depend on the player's current upgrades, so they are worked out anew each
 * time.
 */
#include "simulation/restaurant/RestaurantContent.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Log.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/restaurant/ConfigsManager.h"

using namespace GlobalKorvanes;
using Gameplay::ConfigsManager;

const ResourceFilesData* RestaurantContent::Find(const std::string& item) const {
    // The result points into items, so it must not be kept across a change of that list.
    return FirstWhere(items, &ResourceFilesData::uniqueItemName, item);
}

SpritePtr RestaurantContent::GetAtlasSprite(const std::string& name) const {
    // Either atlas may be absent. When both have the name, the first one wins.
    for (const auto& each : {atlas, upgradeAtlas})
        if (SpritePtr found = each ? each->Get(name) : nullptr) return found;
    if (DebugGo::Logs(&DebugGo::logLoadSprite)) Log::Error("Null sprite: " + name);
    return nullptr;
}

std::string RestaurantContent::AtlasSpriteName(const std::string& item) const {
    const ResourceFilesData* data = Find(item);
    // An item without an entry is taken to be called like its sprite.
    if (!data) return item;
    const std::string& name = data->atlasSpriteName.empty() ? item : data->atlasSpriteName;
    // The upgrade is looked up by the item's name, even when its sprite is called differently.
    return data->upgradesNumber > 1 ? name + RestaurantUpgradeManager::GetSubfix(item) : name;
}

/// None when the bundle has no such object.
static std::shared_ptr<const Template> LoadObject(const std::string& bundle, const std::string& name) {
    // The reason of a failure is dropped here; callers only see that there is no object.
    auto error = Korvane::AssetBundleManager::LoadError::None;
    return Korvane::AssetBundleManager::Instance().LoadGameObject(bundle, name, error);
}

std::shared_ptr<const Template> RestaurantContent::GetMenuBundleGo() const {
    return LoadObject(atlasPath, "MenuEmpty");
}

std::shared_ptr<const Template> RestaurantContent::GetGameplaySupportObject(const std::string& dish) const {
    return LoadObject(atlasPath, dish);
}

/// A dish's picture is called like it, with the ranks of those ingredients that change its looks.
static std::string BubbleName(const std::string& dish, const GameplayConfig& config) {
    const auto& all = config.serveItemIngredients;
    const auto ingredients = std::ranges::find(all, dish, &ServeItemIngredients::serveItemName);
    // A dish without an entry is an error in the configuration, so it throws instead of guessing a
    // name.
    if (ingredients == all.end())
        throw ExceptionMan::GetException_File(ConfigsManager::Instance().GetFilepath(),
                                              {"not found in CurrentServeItemIngredients list: " + dish});
    std::string name = dish;
    // Ranks count from 1 and follow the order of the list: a dish "soup" whose two included
    // ingredients have upgrade indexes 0 and 2 becomes "soup#1#3".
    for (const UpgradeNameForFoodIngredient& each : ingredients->upgradeNames)
        if (each.includeInBubbleFilename)
            name += "#" + std::to_string(RestaurantUpgradeManager::GetUpgradeIndex(each.upgradeName) + 1);
    // The replacement is looked up by the complete name with its ranks, so it can apply to one
    // combination of upgrades alone.
    const auto replaced = std::ranges::find(config.replacedBubbleNames, name, &ReplacedBubbleName::finalBubbleName);
    return replaced == config.replacedBubbleNames.end() ? name : replaced->replacedName;
}

std::map<std::string, SpritePtr> RestaurantContent::GetBubbleSprites() const {
    const GameplayConfig& config = ConfigsManager::Instance().GetRestConfig(restaurant);
    std::map<std::string, SpritePtr> sprites;
    const auto add = [&](const std::string& key, const std::string& name) {
        // A missing sprite leaves its key out of the map. For a key that comes twice the first
        // sprite stays, so an addition can't replace a dish.
        if (const SpritePtr sprite = GetAtlasSprite(name)) sprites.emplace(key, sprite);
    };
    for (const MenuDataItem& item : config.menuDataStructure.items)
        for (const std::string& dish : item.serveNames) add(dish, BubbleName(dish, config));
    // The key stays the plain name, while the sprite follows the upgrade if one is given.
    for (const auto& [name, upgrade] : config.bubbleAdditionSprites)
        add(name, upgrade.empty() ? name : name + RestaurantUpgradeManager::GetSubfix(upgrade));
    return sprites;
}
