/*
 * Writes a win into the save and tells how far levels have been won. OnGameWin updates progress,
 * stars and keys first and only then informs the achievements and the rating count. Whether a
 * level is complete is read from the same stage numbers that a win raises, so the order of these
 * steps matters.
 */
#include "simulation/progress/LevelWin.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "liveops/achievements/AchievementManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelKeys.h"
#include "simulation/progress/MapPrompts.h"

namespace GameUtils {

void OnGameWin(int resId, int levelId, int levelStage, int coinEarn, int numCus) {
    const bool isReplay = IsCompletedLevel(resId, levelId);  // as it was before this win
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(resId);
    DataCurrency& currency = DataManager::GetDataModel().currency;

    // The last level and stage are stored for replays too, but the number of levels only grows:
    // winning level 3 after reaching 7 leaves 7.
    restaurant.SetLastLevel(levelId);
    restaurant.SetLastLevelStage(levelStage);
    if (restaurant.Levels() < levelId) restaurant.SetLevels(levelId);

    const std::string level = std::to_string(levelId);
    // Winning a stage that is already recorded, or a lower one, adds no star. The restaurant and
    // the total go up together.
    if (restaurant.dataLevelStage.GetInt(level) < levelStage) {
        restaurant.SetStars(restaurant.Stars() + 1);  // one a win, however many stages it skips
        restaurant.dataLevelStage.SetInt(level, levelStage);
        currency.SetTotalStars(currency.TotalStars() + 1);
    }
    if (!APILevelSupport::IsReplayLevel && APIItemMapSupport::CheckLevelHasKey(resId, levelId, levelStage)) {
        restaurant.SetTotalKeys(restaurant.TotalKeys() + 1);
        // This reads levelState and not the arguments, so the won level must still be the current
        // one.
        APIItemMapSupport::CacheLastLevelPlay();
    }

    AchievementManager::LevelWinEvent(resId, levelId, levelStage, coinEarn, isReplay, numCus);
    // Wins count towards the next request only between the first request and the rating.
    if (!isReplay && !APIItemMapSupport::IsRate() && APIItemMapSupport::IsShowTutRate())
        APIItemMapSupport::CountLevelRate();
}

bool IsCompletedLevel(int resId, int levelId) {
    return IsCompletedLevel(resId, levelId, APIItemMapSupport::GetMaxStageRestaurant(resId));
}

bool IsCompletedLevel(int resId, int levelId, int tier) {
    return DataManager::Instance()->GetLevelStage(resId, levelId) >= tier;
}

// A best score of 100 and 120 coins now give 20.
int GetReplayLevelScore() { return levelState->Coin - APILevelSupport::lastLevelPlayedScore; }

void CalculateTotalStars() {
    int stars = 0;
    for (const int id : APIItemMapSupport::ListIdMap()) {
        DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(id);
        // Stars of a locked restaurant stay out of the sum, which replaces the stored total.
        if (restaurant.UnlockState() != 0) stars += restaurant.Stars();
    }
    DataManager::GetDataModel().currency.SetTotalStars(stars);
}

}  // namespace GameUtils
