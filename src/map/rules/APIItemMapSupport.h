#pragma once

#include <optional>
#include <string>
#include <vector>

#include "map/rules/ItemMapConfigure.h"
#include "map/rules/LevelConfigure.h"

/// Answers what the game asks about the restaurants of the map.
namespace APIItemMapSupport {

/// Takes the restaurants in the order of the map.
void GetConfigureMap(std::vector<ItemMapConfigure> listItemMap);
/// The restaurants that exist, in the order of the map; none before the tables are loaded.
const std::vector<int>& ListIdMap();

/// Counted from 1; -1 for an unknown restaurant.
int GetIndexResById(int idRes);
bool IsFirstRest(int idRest);
/// Unlocked, and its pack is on this device; the first one comes with the game.
bool RestCanPlayNow(int idRest);
/// The last restaurant that can be played: the map opens on it. 0 when there is none.
int GetMapToScroll();
std::string GetRestaurantName(int idRes);
/// Stages of each level; 1 for an unknown restaurant.
int GetMaxStageRestaurant(int idRestaurant);

/// Whether that stage of the level brings a key.
bool CheckLevelHasKey(int idRest, int level, int tier);
/// The level that was just won with a key, until the key has been shown.
const std::optional<LevelConfigure>& LastLvPlay();
/// Remembers the current level as that.
void CacheLastLevelPlay();

/// The player has been asked to rate the game.
bool IsShowTutRate();
/// The player has rated the game.
bool IsRate();
/// One more level was won since the player was asked.
void CountLevelRate();

}  // namespace APIItemMapSupport
