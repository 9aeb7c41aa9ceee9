#include "simulation/restaurant/LoadRestaurantManager.h"

#include "content/packs/AssetBundleGamePlay.h"
#include "engine/base/Static.h"

namespace LoadRestaurantManager {

bool LoadResourceFromLocal(int restaurant) { return AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant); }
bool LoadResourceFromLocal_General() { return AssetBundleGamePlay::CheckHasBundleGeneral(); }
bool LoadResourceFromLocal_Customer() { return AssetBundleGamePlay::CheckHasBundleCustomer(); }

static Static<RestaurantContent> content;
RestaurantContent& Content() { return *content; }

// No restaurant brings pictures yet.
std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int) { return nullptr; }

}  // namespace LoadRestaurantManager
