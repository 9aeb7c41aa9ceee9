/*
 * Overwrites currencies, restaurants and tutorials with given values. SaveForceData sets the
 * rewards first, then each restaurant through SaveForceResData, then the tutorials, and works out
 * the total stars last, when the restaurants have changed. Without restaurants it stops after the
 * rewards.
 */
#include "social/mail/ForcedData.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "framework/rules/Rewards.h"
#include "liveops/achievements/AchievementManager.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/progress/LevelWin.h"
#include "store/offers/StarterPackManager.h"

namespace GameUtils {

/// The levels that the change reaches get that stage; those above the new highest one get none.
static void SetStages(DataRestaurant& restaurant, int level, int stage) {
    // With 5 levels before, a new level of 8 gives levels 6 to 8 the stage, 3 sets levels 4 and 5
    // to 0, and 5 gives the stage to all from 1 to 5. Levels() must still hold the old count here.
    const int before = restaurant.Levels();
    const int first = level == before ? 1 : std::min(level, before) + 1;
    for (int n = first; n <= std::max(level, before); ++n)
        restaurant.dataLevelStage.SetInt(std::to_string(n), level < before ? 0 : stage);
}

static int SumStages(DataRestaurant& restaurant) {
    int sum = 0;
    for (int n = 1; n <= restaurant.Levels(); ++n) sum += restaurant.dataLevelStage.GetInt(std::to_string(n));
    return sum;
}

void SaveMapTutorial(int level) {
    if (const auto map = TutorialMapManager::Instance()) map->ForceSaveTutorial(level, 1);
}

void SaveAdsTutorial(int level) {
    if (GameConfigManager::Instance()->adsConfig.LevelToReachAdsButton() < level)
        APIManager::SetFinishedTutorial(TutorialEvent::ShowAdsButton);
}

void SaveGamePlayTutorial(int resId, int level, int lvlStage) {
    APIManager::SetReachedTutorial(resId, level, lvlStage);
}

void InitAfterForceData() { DataManager::SetKeyUnlockRes1(); }

static void SkipTutorials(int level) {
    SaveMapTutorial(level);
    SaveAdsTutorial(level);
}

void SaveForceData(const std::vector<GameRewardItem>& gameRewardItems, const std::vector<ResData>& resDatas,
                   const CurrencyCause& cause) {
    SaveForceGameRewards({gameRewardItems}, cause);
    if (resDatas.empty()) return;
    for (const ResData& restaurant : resDatas) SaveForceResData(restaurant);

    // Any open restaurant from the second on counts as level 20 for the tutorials. Otherwise the
    // level in the first one's record decides, and without such a record none is skipped.
    const auto first = std::ranges::find(resDatas, 1, &ResData::id);
    if (std::ranges::any_of(resDatas, [](const ResData& data) { return data.id >= 2 && data.unlock_state == 1; }))
        SkipTutorials(20);
    else if (first != resDatas.end())
        SkipTutorials(first->level);
    CalculateTotalStars();
}

void SaveForceResData(const ResData& datas) {
    // -1 leaves the restaurant as it is, 0 wipes and locks it, and other values go on to the
    // fields below, where a negative number means that there is nothing to set.
    if (datas.unlock_state == -1) return;
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(datas.id);
    if (datas.unlock_state == 0) {
        restaurant.DeleteAll();
        restaurant.SetUnlockState(0);
        AchievementManager::ForceSetAchievementStar(datas.id);
        StarterPackManager::ResetStarterPack(datas.id);
        return;
    }
    if (datas.key >= 0) restaurant.SetTotalKeys(datas.key);
    if (datas.coin >= 0) restaurant.SetCoin(datas.coin, {}, true);
    // Keys and coins are set by now; without both a level and a stage the rest is skipped, the
    // unlocking included.
    if (datas.level < 0 || datas.lvl_stage < 0) return;

    const int level = std::min(datas.level, DataRestaurant::mostLevels);
    // The order matters: SetStages and the check for the tutorial need the old Levels(), SumStages
    // the new one, so SetLevels has to stand between them.
    SetStages(restaurant, level, datas.lvl_stage);
    if (restaurant.Levels() < level) SaveGamePlayTutorial(datas.id, level, datas.lvl_stage);
    restaurant.SetLevels(level);
    restaurant.SetUnlockState(1);
    restaurant.SetStars(SumStages(restaurant));
    StarterPackManager::ResetStarterPack(datas.id);
}

}  // namespace GameUtils
