#pragma once

#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/BoostType.h"

/// Counts what the player does towards the achievements, and passes it on to the daily tasks.
namespace AchievementManager {

/// A level was won.
void LevelWinEvent(int idRestaurant, int level, int stage, int coinEarn, bool isReplay, int numCus);
/// A level was lost, or left for the map: what counts wins in a row begins anew.
void LevelLoseEvent(int rest, int level, int isFinish);
void BackMapEvent(int rest, int level);
void CountAddTopping(int rest, int toppings);
void CountServeDishes(int rest, int level,
                      const std::map<std::string, RestaurantUpgradeManager::ServeItemInfo>& dishes);
/// A kitchen was made better, at a price of so many coins.
void UpgradeEvent(int idRestaurant, int coins);
/// A booster was spent.
void CountUseBoost(BOOST_TYPE boostType);

/// The player has bought something for money. Nothing counts it yet.
inline void PurcharseEvent() {}

/// All tasks of the happiness checklist are done. Nothing counts it yet.
inline void CountFinishAllHappiness() {}

/// What can be claimed comes first. There is no list to sort yet.
inline void SortListAchievement() {}
/// Chooses the tab on which their screen opens.
inline void CheckToShowPopupAchievement() {}

/// The restaurant's stars were set from outside: what counts them begins anew.
void ForceSetAchievementStar(int idRes);

/// Begins a new day for the achievement of that id, if the last one is over; -1 stands for that of a day's stars.
void CheckResetDateTimeAchievement(int idAchievement, bool isClaim);
/// Forgets the stars of another day.
void ResetScoreCurrentDay();

}  // namespace AchievementManager
