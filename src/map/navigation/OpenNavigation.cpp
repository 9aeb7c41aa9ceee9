/*
 * Opens the list of restaurants, at once or after the map's buttons have slid away, and also when
 * a newly chosen save calls for it. OpenWithMapAside switches input off, opens the popup after the
 * slide and lets its show callback switch input on again, with a timer as a fallback. FollowSave
 * uses up what SupportListener has cached.
 */
#include "map/navigation/OpenNavigation.h"

#include "content/bundles/AssetBundleSupport.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/time/Tween.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/util/Keys.h"
#include "map/navigation/GoHide.h"
#include "map/navigation/SupportListener.h"
#include "map/pager/WorldMapController.h"
#include "map/screen/WorldMapUIController.h"

namespace Navigation {

constexpr double Aside = 0.2, Patience = 2;  // seconds

bool IsThere() { return AssetBundleSupport::GetAssetModelUI("UINavigation") != nullptr; }

bool IsUnlocked() {
    // Levels of the first restaurant alone count: with a threshold of 10, the tenth passed level
    // unlocks the list.
    const int passed = DataManager::Instance()->GetRestaurantLevels(APIItemMapSupport::GetFirstRestTaurant());
    return IsThere() && passed >= GameConfigManager::Instance()->tableGlobal.unlock_navigation;
}

static bool IsOpen() { return PopupManager::Instance()->IsActivePopup(UIConstants::UINavigation); }

void Open(const NavigationArgs& args) {
    if (!IsOpen()) PopupManager::Instance()->OpenPopupWindows(UIConstants::UINavigation, {.args = args});
}

void OpenWithMapAside(const NavigationArgs& args) {
    if (IsOpen()) return;
    if (const auto map = WorldMapUIController::Instance()) map->HideCanvas();
    Utilities::SetActiveEventSystem(false);
    const auto giveBack = [] { Utilities::SetActiveEventSystem(true); };
    // GoAll calls back only for a delay above 0, so `Aside` must stay positive or the list won't
    // open from here.
    MapSupporter::GoHide::GoAll(MovesAside, true, Aside, [=] {
        PopupManager::Instance()->OpenPopupWindows(UIConstants::UINavigation,
                                                   {.args = args, .onShowCallBack = giveBack});
    });
    // If it never opens, the game goes on without it.
    Delay(Patience, [=] {
        // A list opened and closed again within the 2 s gets past this check too; buttons that are
        // already back stay put, since Go ignores a repeated state.
        if (IsOpen()) return;
        giveBack();
        MapSupporter::GoHide::GoAll(MovesAside, false);
        PopupManager::Instance()->TellIfSceneIsFree();
    }).Real();
}

bool FollowSave(std::function<void()> onHide) {
    SupportListener& listener = *SupportListener::Instance();
    // All three values are read before the reset sets them to 0. A save at place 5 with play
    // possible up to place 3 counts as further.
    const bool isFurther = listener.IsSyncUp();
    const int newest = listener.idRestSync, last = listener.idRestCanPlay;
    listener.ResetCacheChooseData();
    if (const auto pager = WorldMapController::Instance()) pager->SrollToPageWorldMap(last);
    if (!isFurther) return false;
    PopupManager::Instance()->OpenPopupWindows(
        UIConstants::UINavigation,
        {.args = NavigationArgs{.restaurant = newest, .unlocks = true}, .onHideCallBack = std::move(onHide)});
    return true;
}

}  // namespace Navigation
