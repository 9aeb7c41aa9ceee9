#pragma once

#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/RestaurantContent.h"

/// Reads the content of a restaurant that is being built. All of it throws when something is missing or broken.
namespace RestaurantParts {

/// Its list of items, and the pictures that they share. Every dish of the menu must have one.
RestaurantContent LoadContent(int restaurant);
/// What each kitchen item looks like and does.
KitchenRecords LoadItems(RestaurantContent& content);
/// Of an item with a picture of its own, as the player's upgrade says.
SpritePtr LoadPicture(int restaurant, const ResourceFilesData& item);
/// What can be upgraded there, at all its ranks.
std::shared_ptr<const SpriteAtlas> LoadUpgradeAtlas(int restaurant);

}  // namespace RestaurantParts
