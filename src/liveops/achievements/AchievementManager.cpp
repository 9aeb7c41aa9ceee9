#include "liveops/achievements/AchievementManager.h"

#include "framework/rules/Surroundings.h"
#include "simulation/level/LevelState.h"
#include "store/analytics/GameAnalyticManager.h"

// The game has no achievements yet, so there is nothing to count towards.
namespace AchievementManager {

void LevelWinEvent(int, int, int, int, bool, int) {}

void LevelLoseEvent(int, int, int) {}
void BackMapEvent(int, int) {}
void CountAddTopping(int, int) {}
void CountServeDishes(int, int, const std::map<std::string, RestaurantUpgradeManager::ServeItemInfo>&) {}
void UpgradeEvent(int, int) {}

void CountUseBoost(BOOST_TYPE boostType) {
    if (levelState->IsEndless) return;
    if (!GameUtils::InSceneMap()) GameAnalyticManager::CountUseBoostGamePlay(boostType);
}

void ForceSetAchievementStar(int) {}
void CheckResetDateTimeAchievement(int, bool) {}
void ResetScoreCurrentDay() {}

}  // namespace AchievementManager
