#pragma once

#include <string>
#include <vector>

#include "data/tables/ItemMapConfigure.h"

/// The restaurants of the map: their order, and what the map table says of each. Who asks for a restaurant that there
/// isn't gets an empty answer. What follows from the table stands in headers of its own: RestaurantUnlock,
/// KeyGates, LevelKeys, MapPrompts and MapPages.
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
/// Earned there, they open the next one.
int GetKeyRequireToUnlockRest(int idRest);

}  // namespace APIItemMapSupport
