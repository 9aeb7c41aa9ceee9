#pragma once

#include "simulation/kitchen/RestaurantController.h"
#include "simulation/restaurant/ResourceFilesData.h"

/// Reads the content of a restaurant that is being built. All of this throws when something is missing or broken.
namespace LoadParts {

/// Its list of items, and its pictures.
void LoadContent(int restaurant);
/// What each kitchen item looks like and does.
KitchenRecords LoadItems(int restaurant);
/// Of an item that has a picture of its own, as the player's upgrade says.
SpritePtr LoadPicture(int restaurant, const ResourceFilesData& item);
std::shared_ptr<const SpriteAtlas> LoadUpgradeAtlas(int restaurant);

}  // namespace LoadParts
