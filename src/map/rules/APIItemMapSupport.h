#pragma once

#include <optional>
#include <string>
#include <vector>

#include "data/tables/ItemMapConfigure.h"
#include "data/tables/LevelConfigure.h"
#include "engine/scene/SceneObject.h"

/// Answers what the game asks about the restaurants of the map, their levels and keys. Who asks for a restaurant that
/// there isn't gets an empty answer.
namespace APIItemMapSupport {

/// Takes the restaurants in the order of the map.
void GetConfigureMap(std::vector<ItemMapConfigure> listItemMap);

// Their order
/// The restaurants that exist, in the order of the map; none before the tables are loaded.
const std::vector<int>& ListIdMap();
int GetNumRestaurant();
/// Counted from 1; -1 for an unknown restaurant.
int GetIndexResById(int idRes);
/// Counted from 0; -1 for none.
int GetIdRestaurantByIndex(int index);
int GetFirstRestTaurant();
/// The one after it, -1 for none.
int GetRestUnlockByIdRest(int idRest);
int GetIdPreviousRest(int idRest);
bool IsFirstRest(int idRest);
bool IsLastRest(int idRest);

// What the map table says of one
/// All of it; none for an unknown restaurant.
const ItemMapConfigure* Find(int idRest);
int GetMaxLevelRestaurant(int idRestaurant);
/// Stages of each level; 1 for an unknown restaurant.
int GetMaxStageRestaurant(int idRestaurant);
std::string GetRestaurantName(int idRes);
std::string GetRestaurantNameByIndex(int index);
std::string GetUrlAvatarMap(int idRest);
int GetTotalStar(int idRest);
int GetTotalStarEarn(int idRest);

// Opening restaurants
/// Unlocked, and its pack is on this device; the first one comes with the game.
bool RestCanPlayNow(int idRest);
/// The last restaurant that can be played: the map opens on it. 0 when there is none.
int GetMapToScroll();
/// The last one before the first that can't be played, -1 when there is none.
int GetLastRestCanPlayNow();
int GetKeyRequireToUnlockRest(int idRest);
/// Whether the keys earned there open the next restaurant.
bool CheckEnoughKeyToUnlockRest(int idRest);
/// Whether those of the restaurant before it open this one.
bool CheckEnoughKeyToUnlockCurrentRest(int idRest);
void UpdateKeyUnlockForRest(int idRest);
void ShowPopupWarring();
void ShowPopupWait();
void ShowMessage(const std::string& content);

// Levels and the gates among them
/// How many levels the player's keys show.
int GetLevelShowByKey(int idRest);
bool CheckHasLevelAfter(int idRest, int levelCheck);
/// Of the gate at that level, -1 for none.
int GetNumKeyRequireLevel(int level, int idRest);
/// Which gate of the restaurant it is, counted from 0; -1 for none.
int GetIndexStageUnlockByLevel(int rest_id, int level);
bool IsLastStageUnlock(int rest_id, int level);
/// A later level has been won.
bool IsPassThisLevel(int rest_id, int level);
/// The gift of the gate at that level waits for the player.
bool IsShowGiftBox(int _idRest, int _level);
/// Stage 2 may have to wait for another level; a tip over `objParent` says so. True when it does.
bool CheckLockStageRest(int idRes, int tier, const Ref<SceneObject>& objParent);

// Keys
/// Whether that stage of the level brings a key.
bool CheckLevelHasKey(int idRest, int level, int tier);
/// The last level up to that one whose next stage brings a key.
std::optional<LevelConfigure> GetMaxLevelHasKey(int idRest, int levelFindTo);
/// The level that was just won with a key, until the key has been shown.
const std::optional<LevelConfigure>& LastLvPlay();
/// Remembers the current level as that.
void CacheLastLevelPlay();
void ClearLastLevelPlay();

// What the map asks the player
bool CheckShowStarterPack();
/// It is time to ask for a rating again.
bool CanShowRatePopup();
/// The player has been asked to rate the game.
bool IsShowTutRate();
/// The player has rated the game.
bool IsRate();
/// One more level was won since the player was asked.
void CountLevelRate();

// Pages of the map that were loaded in this run
void AddMapLoaded(int idRest);
bool CheckMapLoaded(int idRest);

bool StayOnMap();
std::string GetCurrentScene();
/// Whether the bundle is that of the restaurant's page.
bool CheckLoadMapCorrect(const std::string& key_bundle, int map_id);

}  // namespace APIItemMapSupport
