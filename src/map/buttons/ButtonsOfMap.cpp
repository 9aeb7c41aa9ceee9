/*
 * Lists the map's buttons with the rules for when each shows, when it has a badge and what a press
 * does. MapButtons::Wire takes the table as a span, finds the objects by name and calls these
 * functions. They read the current restaurant and the unlocks at each call, so a change of
 * restaurant needs a refresh but no new wiring. Behind the presses lie small functions that settle
 * what has to come first, such as a key still in flight, before a window opens or a level starts.
 */
#include "content/bundles/AssetBundleSupport.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/TapGuard.h"
#include "framework/ui/UIConstants.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/event/EventControler.h"
#include "map/buttons/MapButtons.h"
#include "map/levels/OpenLevelGoal.h"
#include "map/levels/UISelectLevel.h"
#include "map/navigation/OpenNavigation.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/PopupChain.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/kitchen/UpgradeUtils.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelKeys.h"
#include "social/window/BtnSocialController.h"
#include "store/ads/BtnWatchAd.h"
#include "store/ads/WatchAdManager.h"
#include "store/offers/BoosterSalesManager.h"
#include "store/offers/StarterPackController.h"
#include "store/offers/StarterPackManager.h"
#include "store/window/StoreController.h"

using namespace APIItemMapSupport;

namespace {

// Read at each call instead of being kept, as the table below outlives a change of restaurant.
int Here() { return levelState->CurrentRestaurant; }

// The feature is a template argument, so that each one yields a plain function without captures,
// which is what the function pointers in MapButton can hold.
template <LevelConfigure TableGlobal::*Feature>
bool IsUnlocked() {
    return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.*Feature);
}

/// Not while a page is being made, nor while a key flies over it.
template <void (WorldMapController::*Turn)()>
void TurnPage() {
    if (AssetBundleSupport::CheckHasMapLoading() || LastLvPlay()) return;
    if (const auto pager = WorldMapController::Instance()) ((*pager).*Turn)();
}

/// Nobody has to wait for a key. What has waited for it comes before the next level.
void Play() {
    // Read before the flight is ended, so that it is the answer from the moment of the press.
    const int opens = WorldMapUIController::Instance()->RestaurantToOpen();
    const auto board = UISelectLevel::Instance();
    // Goes from left to right: without a board, or when EndKeyFlight gives false, Hurry isn't
    // called and the press goes on. After a true from EndKeyFlight, a false from Hurry ends the
    // press here.
    if (board && board->EndKeyFlight() && !PopupChain::Hurry()) return;
    // 0 means that no restaurant is to be opened. With 3, the press leads to restaurant 3 and
    // unlocks it; with 0, it plays on in the current one.
    if (opens != 0)
        Navigation::Open({.restaurant = opens, .unlocks = true});
    else
        APILevelSupport::ClickButtonPlayMap(Here());
}

/// Each sale of a booster is once what the store opens with.
void OpenStore() {
    // Reading the flag also sets it, and it is read only while a sale is available. If it is
    // false, the first press opens BOOSTER and sets it, and the next opens BUNDLE. Without a sale
    // the flag stays as it is.
    const bool showsSale =
        BoosterSalesManager::IsAvailable() && !std::exchange(*StoreController::boostRecommendTab, true);
    TapGuard::Answered();  // the first thing on sale may lie where the player taps on
    UIUtils::OpenStoreTab(Here(), showsSale ? STORE_TYPE::BOOSTER : STORE_TYPE::BUNDLE);
}

void OpenAchievements() {
    // The list is put in order before the window opens on it.
    AchievementManager::SortListAchievement();
    AchievementManager::CheckToShowPopupAchievement();
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIAchievement);
}

void OpenStarterPack() {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIStarterPack, {.args = StarterPackArgs{Here()}});
}

// Each name must exist in the layout, as Wire uses the object it finds straight away. An entry
// needs `press` or `popup`, or a press has nothing to do. With both, as for btnShop, `press`
// decides what happens, and `popup` only hides the button while the content lacks that window.
// `refresh` is for answers that change without anybody calling Refresh: btnWatchAd is asked every
// 5 seconds, btnShop only at the wiring and at an explicit Refresh.
const MapButton buttons[]{
    {.name = "btnPlay", .press = Play},
    {.name = "btnNext",
     .isOpen = [] { return RestCanPlayNow(GetRestUnlockByIdRest(Here())); },
     .press = TurnPage<&WorldMapController::ScrollNextWorldMap>},
    {.name = "btnPrevious",
     .isOpen = [] { return RestCanPlayNow(GetIdPreviousRest(Here())); },
     .press = TurnPage<&WorldMapController::ScrollPreviousWorldMap>},
    {.name = "btnShop",
     .popup = UIConstants::UIStore,
     .isOpen = IsUnlocked<&TableGlobal::unlockShop>,
     .press = OpenStore},
    {.name = "btnUpgrade",
     .popup = UIConstants::UIUpgrade,
     .isOpen = UpgradeUtils::IsUnlockUpgrade,
     .hasNews = [] { return UpgradeUtils::CanMakeUpgrade(Here(), -1, true); },
     .press = [] { WorldMapUIController::Instance()->OnClickButtonUpgrade(); },
     .refresh = 1},  // money comes and goes in many ways
    {.name = "btnLollipop",
     .popup = UIConstants::UILollipop,
     .isOpen = [] { return GameUtils::IsBoostUnlocked(BOOST_TYPE::LOLLIPOP); }},
    {.name = "btnDecorate", .popup = UIConstants::UIEmailBox},
    {.name = "btnHappiness", .popup = UIConstants::UIHappiness, .isOpen = IsUnlocked<&TableGlobal::dailyHappinessCfg>},
    {.name = "btnAchievement",
     .popup = UIConstants::UIAchievement,
     .isOpen = IsUnlocked<&TableGlobal::unlockAchi>,
     .press = OpenAchievements},
    {.name = "btnSocial",
     .popup = UIConstants::UISocial,
     .isOpen = BtnSocialController::IsActive,
     .press = BtnSocialController::OnClickBtnSocial},
    {.name = "btnEvent",
     .popup = UIConstants::UIEvent,
     .isOpen = EventControler::IsShowEventBtn,
     .press = [] { EventControler::Instance()->OnClickButtonEvent(); }},
    {.name = "btnStarterPack",
     .popup = UIConstants::UIStarterPack,
     .isOpen = [] { return StarterPackManager::IsRunning(Here()); },
     .press = OpenStarterPack,
     .refresh = 1},
    {.name = "btnWatchAd",
     .isOpen = [] { return WatchAdManager::IsUnLockAndEnable() && WatchAdManager::CanWatchAd(); },
     .press = [] { BtnWatchAd::Instance()->OnClickBtnWatchAd(); },
     .refresh = 5},
    {.name = "btnRate",
     .popup = UIConstants::UIRate,
     .press = [] { WorldMapUIController::Instance()->OnClickButtonRate(true); }},
};

}  // namespace

// The span points into a static array, so the references to its entries that Wire keeps stay
// valid.
std::span<const MapButton> MapButtons::OfMap() { return buttons; }
