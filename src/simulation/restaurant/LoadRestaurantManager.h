#pragma once

#include "engine/draw/Sprite.h"

/// Builds the restaurants in which levels are played.
namespace LoadRestaurantManager {

/// Pictures of what can be upgraded there; none when the restaurant isn't on this device.
std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int restaurant);

}  // namespace LoadRestaurantManager
