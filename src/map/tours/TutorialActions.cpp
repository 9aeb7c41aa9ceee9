/*
 * Holds what the steps of a map tour can do, as a table from the step's name to its functions. The
 * first function acts, by pressing a marked button or by calling a window directly; where there
 * are more, the second tells whether the aim is reached and the third whether the step can be done
 * now. Acts take the name of an anchor, which the direct ones ignore, and checks take a
 * restaurant. Acts that look up a window through Instance do nothing while it is closed.
 */
#include "map/tours/TutorialActions.h"

#include <map>

#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/FirstWhere.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GetWorldPos.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIConstants.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/UIAchievement.h"
#include "map/goal/LevelGoalController.h"
#include "map/lollipop/APILollipopSupport.h"
#include "map/navigation/RestaurantOpening.h"
#include "map/screen/WorldMapUIController.h"
#include "map/tours/TutorialMapManager.h"
#include "simulation/bridge/APIManager.h"
#include "store/window/StoreController.h"

namespace {

/// What the step points at, as the player would.
void Press(const std::string& anchor) {
    const auto marked = GetWorldPos::Find(anchor);
    const auto button = marked ? marked->Get<Button>() : nullptr;
    // Raises the button's own event, so the handlers run that a tap would run. Without the anchor
    // or a button on it, or while the button is disabled, nothing happens.
    if (button && button->interactable) button->Clicked.Raise();
}

/// What is bought stays bought, so the tour needn't come again whatever happens next.
void Buy(const std::string& anchor) {
    TutorialMapManager::Instance()->SetFinishTutorial();
    Press(anchor);
}

template <BOOST_TYPE Booster>
void BuyBooster(const std::string&) {
    TutorialMapManager::Instance()->SetFinishTutorial();
    if (const auto store = StoreController::Instance()) store->BuyBoostTutorial(Booster);
}

// Picker is a pointer to a field of the goal window, so one function serves the three boosters in
// the table.
template <auto Picker>
void Pick(const std::string&) {
    if (const auto goal = LevelGoalController::Instance()) ((*goal).*Picker)->OnSetEventBoost();
}
void PressPlay(const std::string&) {
    if (const auto goal = LevelGoalController::Instance()) goal->OnClickBtnPlay();
}

// OpenLevel<7, 2> asks for level 7 of stage 2 in restaurant 1, with the best score left at 0.
template <int Level, int Stage>
void OpenLevel(const std::string&) {
    // Without a heart the player gets the popup for hearts, and the goal of the level doesn't
    // open.
    if (!APIManager::HasHearts()) return PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
    if (const auto map = WorldMapUIController::Instance()) map->OnClickBtnLevel(1, Level, Stage);
}

void OpenDailyTasks(const std::string&) {
    // Sorted before the window opens, so that it starts with the list in order.
    AchievementManager::SortListAchievement();
    UIAchievement::Open(TabAchievementOpen::TabDaily);
}

void OpenBoosterShop(const std::string&) { UIUtils::OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::BOOSTER); }
void ShowBundles(const std::string&) {
    if (const auto store = StoreController::Instance()) store->OpenStoreTab(STORE_TYPE::BUNDLE);
}

// Both presents come in a gift box that plays by itself; they differ in the reward from the table,
// the reason that goes with it and what follows the claim. Without onClaimed nothing follows from
// here.
void Give(const GameRewards& present, EVENT_NAME reason, std::function<void()> onClaimed = {}) {
    UIUtils::CreateGiftBox(present, {.onClaimCb = std::move(onClaimed),
                                     .autoPlay = true,
                                     .addImmediately = true,
                                     .updateImmediately = false,
                                     .cause = {.reason = reason, .location = CURRENCY_CHANGE_LOCATION::MAP},
                                     .topLayerOrder = true,
                                     .orderInLayer = 20});
}
void ConsoleForLoss(const std::string&) {
    Give(GameConfigManager::Instance()->tableGlobal.reward_tut_fail, EVENT_NAME::FINISH_TUTORIAL_LOSE);
}
void ThankForRating(const std::string&) {
    Give(GameConfigManager::Instance()->tableGlobal.reward_tut_rate, EVENT_NAME::RATE,
         [] { TutorialMapManager::Instance()->ActiveTutorial(); });
    // Set without waiting for the claim, which comes through the callback and moves the tour on.
    DataManager::GetDataModel().tutorial.SetInt("tut_rate", 1);
}
void AskForRating(const std::string&) {
    if (const auto map = WorldMapUIController::Instance()) map->OnClickButtonRate(false);
}

// What they are for

template <const char* Popup>
bool IsOpen(int) {
    return PopupManager::Instance()->IsActivePopup(Popup);
}
bool HasInternet(int) { return GameUtils::HasInternet(); }

/// Or can't pay for it.
bool HasPlate(int restaurant) {
    const auto& rows = GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(restaurant);
    const UpgradeData* better =
        FirstWhere(rows, [](const UpgradeData& row) { return row.name == "plate" && row.level == 2; });
    // True when there is no such row, when it is bought, or when it costs too much. With the plate
    // at level 1 and a price of 500 coins and no gems, 1 >= 2 fails; a player with 300 coins can't
    // pay, so the result is still true, while one with 600 gets false.
    return !better || DataManager::Instance()->GetItemUpgradeData(restaurant, better->id) >= better->level ||
           !GameUtils::CanPay({.coins = better->costCoin, .gems = better->costGem, .resId = restaurant});
}
bool HasCollectedLollipop(int) { return APILollipopSupport::SecondsLeft() > 0; }

bool HasEnteredNext(int restaurant) {
    const int next = APIItemMapSupport::GetRestUnlockByIdRest(restaurant);
    // The saved levels count too, so the step stays done after the player has turned back to
    // another restaurant.
    return levelState->CurrentRestaurant == next || DataManager::Instance()->GetRestaurantLevels(next) > 0;
}
bool CanEnterNext(int restaurant) {
    using namespace APIItemMapSupport;
    return RestaurantOpening::ReadyAfter(restaurant) != 0 ||
           (CheckEnoughKeyToUnlockRest(restaurant) && RestCanPlayNow(GetRestUnlockByIdRest(restaurant)));
}

}  // namespace

const TourAction* TourAction::Find(const std::string& name) {
    // Built at the first call and never changed after, so the pointers that Find returns stay good
    // until the program ends.
    static const std::map<std::string, TourAction> actions{
        // On the map
        {"upgrade_map", {Press}},
        {"open_happiness", {Press, IsOpen<UIConstants::UIHappiness>}},
        {"click_lollipop", {Press}},
        {"click_achi", {OpenDailyTasks, IsOpen<UIConstants::UIAchievement>}},
        {"click_social", {Press, IsOpen<UIConstants::UISocial>, HasInternet}},
        {"click_next_rest", {Press}},
        {"unlock_rest", {Press, HasEnteredNext, CanEnterNext}},
        {"tap_select_level", {OpenLevel<2, 1>}},
        {"open_lv8", {OpenLevel<7, 2>}},
        {"add_coin_fail", {ConsoleForLoss}},
        {"show_rate", {AskForRating}},
        {"add_coin_rate", {ThankForRating}},
        // Before a level
        {"active_money_maker", {Pick<&LevelGoalController::boostDoubCoin>}},
        {"click_noburn", {Pick<&LevelGoalController::boostNoBurn>}},
        {"click_flash_fry", {Pick<&LevelGoalController::boostTime>}},
        {"play_level", {PressPlay}},
        {"play_level8", {PressPlay}},
        // In the store
        {"show_shop", {OpenBoosterShop}},
        {"tab_bundle", {ShowBundles}},
        {"buy_boost_double", {BuyBooster<BOOST_TYPE::MONEY_MAKER>}},
        {"buy_boost_teflon", {BuyBooster<BOOST_TYPE::TEFLON>}},
        {"buy_boost_flash", {BuyBooster<BOOST_TYPE::FLASH_FRY>}},
        // In other popups
        {"click_donut_fryer", {Press}},
        {"upgrade_donut_fryer", {Buy}},
        {"click_plate", {Press}},
        {"upgrade_plate", {Press, HasPlate}},
        {"click_convert", {Press}},
        {"claim_lollipop", {Press, HasCollectedLollipop}},
    };
    const auto found = actions.find(name);
    // A name outside the table gives null, which the caller has to expect.
    return found == actions.end() ? nullptr : &found->second;
}
