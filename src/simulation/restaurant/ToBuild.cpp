// Bodies that are still to be built.
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

// Gives these methods of LoadRestaurantManager bodies without any effect: IsLoadedRestaurant
// answers false for every restaurant and MapCommonSprite a value-initialised SpritePtr for every
// name, while the others return at once and change nothing.
void LoadRestaurantManager::LoadGameplay(Entry entry) {}
void LoadRestaurantManager::LoadGameplayEndless(Entry entry) {}
bool LoadRestaurantManager::IsLoadedRestaurant(int rest) { return {}; }
void LoadRestaurantManager::CheckAndUnloadPreviousRest(bool force) {}
void LoadRestaurantManager::Dispose() {}
void LoadRestaurantManager::UpgradeItem(const std::string& itemName) {}
SpritePtr LoadRestaurantManager::MapCommonSprite(const std::string& name) { return {}; }
