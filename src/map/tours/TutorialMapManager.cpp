/*
 * Decides which guided tour is due and notes in the save what has called for one. After a level
 * the CheckInit methods set flags; later CheckHasTutorialByLevel asks FindDue, which tries the
 * called-for tours first and then the rows of ListTutorial in their order. Each candidate passes
 * through CanCome, which can also write the mark that ends a tour for good. The winner is kept by
 * its key in currentTut, and nothing is shown until ActiveTutorial is called.
 */
#include "map/tours/TutorialMapManager.h"

#include <algorithm>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "data/tables/LevelConfigure.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/FirstWhere.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/GetWorldPos.h"
#include "framework/ui/Shortcuts.h"
#include "map/tours/TutorialActions.h"

// When a guided tour comes.

ENGINE_COMPONENT(TutorialMapManager);

/// Something that happens in a level calls for a tour on the map.
struct Call {
    // Both are names in the same store of the save: the first is set by Remember, the second is
    // also the tour's key_tut.
    const char *flag, *key;                             ///< that of the call, and that of the tour
    BOOST_TYPE booster = BOOST_TYPE::BOOST_TYPE_COUNT;  ///< which the level has brought
    bool inStore = false;                               ///< the store opens for it
};

// Stands apart from the list because the end of a level and the check for full lives use it
// directly. In the list below, order is priority: the first call whose tour can come wins.
static constexpr Call lostHeart{"cache_tut_heart", "tut_lose_heart"};
static constexpr Call calls[]{lostHeart,
                              {"cache_double_coin", "buy_double_coin", BOOST_TYPE::MONEY_MAKER},
                              {"cache_teflon", "buy_teflon", BOOST_TYPE::TEFLON, true},
                              {"cache_flashfry", "buy_flashfry", BOOST_TYPE::FLASH_FRY, true}};

static bool IsInStore(const TutorialModel& tour) {
    return std::ranges::any_of(calls, [&](const Call& call) { return call.inStore && tour.key_tut == call.key; });
}

static DataManagerBase& Flags() { return DataManager::GetDataModel().tutorial; }
static bool IsSet(const std::string& flag) { return Flags().GetInt(flag) == 1; }

// With each_res set, a tour with the key "k" is marked "k" in the first restaurant and "k_3" in
// restaurant 3, so finishing it in one leaves it open in the others.
std::string TutorialMapManager::MarkOf(const TutorialModel& tour, int ofRestaurant) {
    const bool isKey = tour.each_res == 0 || APIItemMapSupport::IsFirstRest(ofRestaurant);
    return isKey ? tour.key_tut : tour.key_tut + "_" + std::to_string(ofRestaurant);
}

/// Nobody is led to what isn't there: a tour waits for the screen that has what it points at first.
static bool IsThere(const TutorialModel& tour, bool inStore) {
    // The store is opened only after this check, so what the tour points at can't be looked for
    // yet; it is enough that there is a store.
    if (inStore) return UIUtils::HasStore();
    const std::string anchor = tour.list_step.empty() ? "" : tour.list_step.front().obj_focus;
    return anchor.empty() || GetWorldPos::Find(anchor);
}

// The action of the last step decides whether the tour still has a purpose. A tour without steps,
// or whose last action is unknown, depends only on its mark and on what it points at.
bool TutorialMapManager::CanCome(const TutorialModel& tour, bool inStore) const {
    const int here = levelState->CurrentRestaurant;
    const std::string mark = MarkOf(tour, here);
    const TourAction* end = tour.list_step.empty() ? nullptr : TourAction::Find(tour.list_step.back().event_call);
    // These come before the question whether it is done, so a tour that can't come now isn't
    // marked either; that is asked again next time.
    if (IsSet(mark) || !IsThere(tour, inStore) || (end && !end->IsPossible(here))) return false;
    if (!end || !end->IsDone(here)) return true;
    // The goal was reached without the tour. The mark makes later checks stop at IsSet, even if
    // the goal should no longer count as done. So merely asking can change the save.
    Flags().SetInt(mark, 1);
    return false;
}

// The pointer leads into ListTutorial and holds only while that list isn't changed, which is why a
// running tour is remembered by key.
TutorialModel* TutorialMapManager::Find(const std::string& key) {
    return FirstWhere(ListTutorial, &TutorialModel::key_tut, key);
}

const TutorialModel* TutorialMapManager::FindCalledFor() {
    for (const Call& call : calls) {
        const TutorialModel* tour = IsSet(call.flag) ? Find(call.key) : nullptr;
        if (tour && CanCome(*tour, call.inStore)) return tour;
    }
    // This one needs no flag, but it stands behind all calls and before the ordinary tours.
    const TutorialModel* next = Find("unlock_rest");
    return next && CanCome(*next) ? next : nullptr;
}

const TutorialModel* TutorialMapManager::FindDue(LocationTutorial location, int lvOnSelectLv) {
    const int passed = DataManager::Instance()->GetRestaurantLevels(levelState->CurrentRestaurant);
    // Levels that count as passed: before a chosen level 5 that is 4, however far the player has
    // come; without a choice it is the number from the save.
    const int level = lvOnSelectLv < 0 ? passed : lvOnSelectLv - 1;
    // A called-for tour that belongs to another location holds back the ordinary ones here: the
    // answer is none until it has come.
    if (const TutorialModel* tour = FindCalledFor()) return tour->location == location ? tour : nullptr;
    // Since level_show is only a lower limit, a tour missed at its own level still comes later.
    // Among several, the first in the list is taken.
    return FirstWhere(ListTutorial, [&](const TutorialModel& tour) {
        return tour.location == location && tour.res_id == levelState->CurrentRestaurant && tour.level_show <= level &&
               CanCome(tour);
    });
}

bool TutorialMapManager::CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv) {
    if (CurrentTut()) BreakOff();  // the player has left it
    DataModel& save = DataManager::GetDataModel();
    // Who has all lives again needn't hear of the lost one.
    if (save.currency.Heart() == 5 && IsSet(lostHeart.flag) && !IsSet(lostHeart.key)) Flags().SetInt(lostHeart.flag, 0);
    // This comes before the search below, whatever location was asked for. FindDue then looks for
    // the called-for tour again.
    if (const TutorialModel* called = FindCalledFor(); called && IsInStore(*called))
        UIUtils::OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::BOOSTER);
    const TutorialModel* due = FindDue(localtion, lvOnSelectLv);
    // An empty key means that no tour runs. The restaurant is fixed here so that the mark written
    // at the end belongs to where the tour began, even if the player has moved on.
    currentTut = due ? due->key_tut : "";
    restaurant = levelState->CurrentRestaurant;
    return due;
}

// CanCome isn't asked, so tours that were never shown count as over too. The given level itself is
// included.
void TutorialMapManager::ForceSaveTutorial(int level, int rest_id) {
    for (const TutorialModel& tour : ListTutorial)
        if (tour.res_id == rest_id && tour.level_show <= level) Flags().SetInt(tour.key_tut, 1);
}

/// Once, and not after the tour itself.
static void Remember(const Call& call) {
    if (DebugGo::IsInstanced()) return;
    if (Flags().GetInt(call.key) == 0 && Flags().GetInt(call.flag) == 0) Flags().SetInt(call.flag, 1);
}

void TutorialMapManager::CheckInitTutorialCondition(bool isBackMap) {
    // Boosters are looked at however the level ended. The lost heart counts only while no time of
    // infinite hearts is left.
    CheckInitTutorialBuyBoost();
    if (HeartController::GetTotalTimeRemainInfinity() <= 0) Remember(lostHeart);
    // The rest is for a level really lost in restaurant 1, not for one the player walked out of.
    if (isBackMap || levelState->CurrentRestaurant != 1) return;
    DataModel& save = DataManager::GetDataModel();
    const std::vector<int>& restaurants = APIItemMapSupport::ListIdMap();
    // The size is checked first because the list may hold a single restaurant, and index 1 would
    // then lie outside it.
    const bool isSecondLocked = restaurants.size() > 1 && save.Restaurant(restaurants[1]).UnlockState() != 1;
    if (isSecondLocked && IsSet("tut_upgrade")) Remember({"cache_tut_fail", "tut_fail"});
}

void TutorialMapManager::CheckInitTutorialBuyBoost() {
    const LevelState& level = *levelState;
    for (const Call& call : calls) {
        // BOOST_TYPE_COUNT stands for no booster, as with the lost heart, and must not reach the
        // lookup of unlock levels.
        if (call.booster == BOOST_TYPE::BOOST_TYPE_COUNT) continue;
        const LevelConfigure from = GameUtils::GetBoosterUnlockLevel(call.booster);
        // Restaurant and level must both match exactly: a booster that comes with level 7 of
        // restaurant 2 is noted after that level, not after level 8.
        if (from.RestID == level.CurrentRestaurant && from.NumLevel == level.CurrentLevel) Remember(call);
    }
}
