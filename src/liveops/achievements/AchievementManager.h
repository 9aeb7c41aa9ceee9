#pragma once

#include "data/level/BoostType.h"
#include "engine/base/Event.h"
#include "engine/base/Static.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"

struct AchievementModel;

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
/// The player has earned the reward of a video.
void WatchAdsEvent();
/// Something was bought in the platform's store.
void PurcharseEvent();
/// All tasks of the happiness checklist are done.
void CountFinishAllHappiness();
// What these two count is read from the save instead, so nobody needs them.
void CountStarByRestaurant(int idrest);
void CountFullStarByStage(int idrest);

/// The restaurant's stars were set from outside: what counts them begins anew.
void ForceSetAchievementStar(int idRes);

/// Begins a new day for the achievement of that id, if the last one is over; -1 stands for all that have days.
void CheckResetDateTimeAchievement(int idAchievement);
/// Forgets the stars of another day.
void ResetScoreCurrentDay();

/// The reward of its next step was granted.
void ClaimAchievementEvent(int idAchievement);

/// In the order in which the player sees them: what can be claimed first, what is finished last.
const std::vector<AchievementModel>& ListAchievement();
/// Puts them in that order, and finds the one of which the player is to be told.
void SortListAchievement();
bool AchievementHasClaim();
/// The map has a button to them, so that the player may hear of what can be claimed.
bool IsUnlocked();
/// Whether anything can be claimed, here or of the daily tasks.
inline Static<Event<bool>> onClaims;
/// Tells so.
void CheckShowIconNoti();
/// Chooses the tab on which their screen opens.
void CheckToShowPopupAchievement();

// Of each step that can be claimed the player is told on the map, once.
/// The achievement whose turn it is, -1 for none.
inline Static<int> idRecoment{-1};
bool IsShowAlertPopup();
void SetRecomentAchievement(const AchievementModel& achievement);
/// The player knows of all of them.
void SetRecomentForList();

}  // namespace AchievementManager
