#pragma once

#include <functional>

#include "engine/base/Static.h"
#include "engine/draw/Sprite.h"
#include "simulation/restaurant/RestaurantContent.h"

/// Enters levels. It builds the restaurant once, keeps it while the player returns to the map, and takes it down when
/// another one is entered, or a newer pack of it has come.
namespace LoadRestaurantManager {

struct Entry {
    int rest = 0, level = 0, stage = 0;            ///< no level or no stage: the endless run
    std::function<void(float)> processCallback{};  ///< how far it is, up to 100
    std::function<void()> onFinish{};              ///< the level is ready
    /// The restaurant couldn't be built. Without it the loading screen leads back to the map.
    std::function<void()> onFail{};
    bool loadScene = true;  ///< otherwise the restaurant is built behind the current scene, and waits to be started
};
/// Throws for a level that can't be. While one is being entered, another is refused.
void LoadGameplay(Entry entry);
void LoadGameplayEndless(Entry entry);
/// A level is being built.
bool IsEntering();
/// Of a level that is being entered nothing stays. Says whether there was one.
bool GiveUp();
/// A level could not be built. The player hears of it on the map, before anything else comes.
inline Static<bool> hasLevelFailed;
/// The same level once more, at once.
void PlayAgain();

/// Whether the restaurant stands, ready for its next level.
bool IsLoadedRestaurant(int rest);
/// Takes down what is built, if it is another restaurant than the current one or if forced.
void CheckAndUnloadPreviousRest(bool force);
/// Forgets what was loaded for it, also when it is still being built.
void Dispose();

// Whether the downloaded copy is read, or the packaged one
bool LoadResourceFromLocal(int restaurant);
bool LoadResourceFromLocal_General();
bool LoadResourceFromLocal_Customer();

/// What belongs to the restaurant that is built.
const RestaurantContent& Content();
/// Of the file that describes its items, for error reports.
inline const std::string& ItemsFilepath() { return Content().itemsFilepath; }

/// Pictures of what can be upgraded there. Throws when the restaurant isn't on this device.
std::shared_ptr<const SpriteAtlas> UpgradeSprites_Load(int restaurant);
/// Gives them back; those of a restaurant that stands stay with it.
void UpgradeSprites_Unload(int restaurant, std::shared_ptr<const SpriteAtlas>& pictures);

}  // namespace LoadRestaurantManager
