#include "simulation/restaurant/LoadRestaurantManager.h"

// No restaurant brings pictures yet.
std::shared_ptr<const SpriteAtlas> LoadRestaurantManager::UpgradeSprites_Load(int) { return nullptr; }
