#pragma once

#include <map>
#include <string>
#include <vector>

#include "data/tables/RestaurantTables.h"

/// What the player's upgrades mean in a level: prices, ranks and speeds. The rank of an upgrade is the player's level
/// of it, counted from 0.
namespace RestaurantUpgradeManager {

/// A dish of the current restaurant.
struct ServeItemInfo {
    int coins = 0;
    int toppingsNumber = 0;
    int servedCount = 0;  ///< in this level
};

/// Works out what the dishes of the current restaurant cost.
void UpdateCoinOfServeItemList();
void OnSetupLevel();
/// Throws for an unknown dish.
ServeItemInfo& CoinOfServeItem(const std::string& name);
std::map<std::string, ServeItemInfo>& CurrentServedInfos();

int GetUpgradeIndex(const std::string& upgradeName);
int GetUpgradeIndexFromItemName(const std::string& itemName);
/// "#2" for the second rank: the end of a picture's name.
std::string GetSubfix(const std::string& itemName);
/// The row of an upgrade at a rank, none when there is none.
const UpgradeData* GetUpgradeData(const std::string& configName, int upgradeIndex);
/// The first row of an item's upgrade, which tells from which level on it is there.
const UpgradeData* GetFirstUpgradeData(const std::string& itemName);

/// Whether the animations of an item run as fast as its upgrade says.
bool HasSpineTimescaleUpgrade(const std::string& itemName);
/// How fast one of them runs now: at the player's upgrade, or at the level of the endless run.
float GetAnimationTimeScale(const std::string& itemName, const std::string& animation);

// A restaurant stays built while the player buys upgrades on the map.

void UpgradeItem(int rest, const std::string& configName);
/// Those bought since the restaurant was built, each once; they count as applied then.
std::vector<std::string> TakeNewUpgrades(int rest);
/// -1 forgets all restaurants.
void Dispose(int rest);

}  // namespace RestaurantUpgradeManager
