/*
 * Decides which guided tours are due and keeps that in the saved tutorial flags. Each tour has a
 * key that is 1 once it is done, and a pending key that marks it as waiting. The checks set
 * pending keys through MakeDue, so they can run again without harm; ForceSaveTutorial sets the
 * done keys directly.
 */
#include "level_ui/map_tutorial/TutorialMapManager.h"

#include "data/stores/DataManager.h"
#include "framework/rules/Unlocks.h"
#include "map/rules/APIItemMapSupport.h"
#include "simulation/level/GameplayManager.h"
#include "social/lives/HeartController.h"

ENGINE_COMPONENT(TutorialMapManager);

void TutorialMapManager::ForceSaveTutorial(int level, int rest_id) {
    // For level 5 this marks the tours of the restaurant that show at level 5 or before; later
    // ones stay open.
    for (const TutorialModel& tour : ListTutorial)
        if (tour.res_id == rest_id && tour.level_show <= level)
            DataManager::GetDataModel().tutorial.SetInt(tour.key_tut, 1);
}

/// Once, and not after the tour itself.
static void MakeDue(const std::string& pendingKey, const std::string& tour) {
    auto& flags = DataManager::GetDataModel().tutorial;
    if (flags.GetInt(tour) == 0 && flags.GetInt(pendingKey) == 0) flags.SetInt(pendingKey, 1);
}

void TutorialMapManager::CheckInitTutorialCondition(bool isBackMap) {
    CheckInitTutorialBuyBoost();
    // While endless hearts are running, the tour about losing them is not made due.
    if (HeartController::GetTotalTimeRemainInfinity() <= 0) MakeDue("cache_tut_heart", "tut_lose_heart");
    if (isBackMap || GameplayManager::Level->CurrentRestaurant != 1) return;
    DataModel& save = DataManager::GetDataModel();
    const std::vector<int>& restaurants = APIItemMapSupport::ListIdMap();
    // With a single restaurant in the list there is no second to be locked, and the tour is left
    // out.
    const bool isSecondLocked = restaurants.size() > 1 && save.Restaurant(restaurants[1]).UnlockState() != 1;
    if (isSecondLocked && save.tutorial.GetInt("tut_upgrade") == 1) MakeDue("cache_tut_fail", "tut_fail");
}

void TutorialMapManager::CheckInitTutorialBuyBoost() {
    struct Tour {
        BOOST_TYPE booster;
        const char *pendingKey, *key;
    };
    static constexpr Tour tours[]{{BOOST_TYPE::MONEY_MAKER, "cache_double_coin", "buy_double_coin"},
                                  {BOOST_TYPE::TEFLON, "cache_teflon", "buy_teflon"},
                                  {BOOST_TYPE::FLASH_FRY, "cache_flashfry", "buy_flashfry"}};
    const LevelState& level = *GameplayManager::Level;
    for (const Tour& tour : tours) {
        const LevelConfigure from = GameUtils::GetBoosterUnlockLevel(tour.booster);
        // Only the very level that unlocks the booster counts, so a player already past it gets no
        // tour from here.
        if (from.RestID == level.CurrentRestaurant && from.NumLevel == level.CurrentLevel)
            MakeDue(tour.pendingKey, tour.key);
    }
}
