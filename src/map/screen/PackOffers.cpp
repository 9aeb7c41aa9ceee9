/*
 * Decides whether a starter pack is due for the current restaurant, and opens it. The IsDue
 * functions look at how the last level ended and ask StarterPackManager, where -1 means that
 * nothing is due; the others open the popup first and then record that it was shown. For losers
 * the record has the restaurant in its key, so the daily limit holds for one restaurant at a time.
 */
#include "map/screen/PackOffers.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/ui/PopupManager.h"
#include "framework/util/DayFlags.h"
#include "store/offers/StarterPackController.h"
#include "store/offers/StarterPackManager.h"

using namespace Korvane::Utilities;

namespace PackOffers {

static int Here() { return levelState->CurrentRestaurant; }

bool IsDueForLosers() {
    using enum PREVIOUS_GAMEPLAY_STATE;
    const PREVIOUS_GAMEPLAY_STATE last = levelState->PreviousGameplayState;
    // A state other than these three counts as lost.
    const bool isLost = last != WON && last != QUIT_GAMEPLAY && last != COUNT;
    return isLost && StarterPackManager::CanAutoPopFailure(Here()) != -1;
}

/// The day on which the losers of a restaurant had their offer last.
static std::string LossKey() { return "show_st_failure_day" + std::to_string(Here()); }

bool IsDueAfterLoss() {
    // IsDueForLosers leaves out the daily limit, the endless mode and the first restaurant; they
    // are tested here.
    return !WasPrefToday(LossKey(), false) && levelState->LastPlayModeIsEndless != BOOL_EXTRA::TRUE &&
           !APIItemMapSupport::IsFirstRest(Here()) && IsDueForLosers();
}

bool IsDueAfterWin() {
    return levelState->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::WON &&
           StarterPackManager::CanAutoPopBeginner(Here()) != -1;
}

static void Open(const char* popup, const std::function<void()>& next,
                 POPUP_SHOW_TYPE how = POPUP_SHOW_TYPE::CLICK_OPEN) {
    PopupManager::Instance()->OpenPopupWindows(popup, {.args = StarterPackArgs{Here(), how}, .onHideCallBack = next});
}

/// From its first time on, its button on the map counts down.
static void CountOffer(int occasion) {
    StarterPackManager::SetShownBeginner(Here(), occasion);
    if (occasion == 1) StarterPackManager::SetCountDown(Here());
}

void AfterLoss(const char* popup, const std::function<void()>& next) {
    Open(popup, next);
    StarterPackManager::UpdateStarterPackFailureCount(Here());
    SetPrefToday(LossKey());
}

void AfterWin(const char* popup, const std::function<void()>& next) {
    Open(popup, next, POPUP_SHOW_TYPE::AUTO_POP);
    // The occasion is asked for before SetShownBeginner records it. A 2, for example, is recorded
    // without touching the countdown, while a 1 starts it.
    CountOffer(StarterPackManager::CanAutoPopBeginner(Here()));
}

void First(const char* popup, const std::function<void()>& next) {
    Open(popup, next);
    DataManager::GetDataModel().tutorial.SetInt("tut_sttpack", 1);
    CountOffer(1);
}

}  // namespace PackOffers
