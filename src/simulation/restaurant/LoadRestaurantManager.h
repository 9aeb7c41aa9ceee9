#pragma once

#include "engine/draw/Sprite.h"
#include "simulation/restaurant/RestaurantContent.h"

/// Builds the restaurants in which levels are played.
namespace LoadRestaurantManager {

// Whether the downloaded copy is read, or the packaged one
bool LoadResourceFromLocal(int restaurant);
bool LoadResourceFromLocal_General();
bool LoadResourceFromLocal_Customer();

/// What belongs to the restaurant that is built.
RestaurantContent& Content();
/// Of the file that describes its items, for error reports.
inline const std::string& ItemsFilepath() { return Content().itemsFilepath; }

/// Pictures of what can be upgraded there; none when the restaurant isn't on this device.
std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int restaurant);

}  // namespace LoadRestaurantManager
