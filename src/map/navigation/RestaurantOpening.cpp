/*
 * Works out what a restaurant still needs and carries it out: unlocking it, fetching its pack, or
 * both. Kept here are just the restaurant unlocked last and the downloads that failed; the rest is
 * asked for at each call. Unlock and Download pass on to each other depending on whether the pack
 * is here, and a successful run of either ends in UnlockIfPaid.
 */
#include "map/navigation/RestaurantOpening.h"

#include <set>
#include <utility>

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadController.h"
#include "content/download/DownloadDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "map/levels/UISelectLevel.h"
#include "map/pager/WorldMapController.h"

namespace RestaurantOpening {

using namespace APIItemMapSupport;

static Static<int> justOpened;
static Static<std::set<int>> outOfReach;  // what couldn't be fetched since the program was started

static bool IsUnlocked(int restaurant) { return DataManager::GetDataModel().Restaurant(restaurant).UnlockState() == 1; }

bool HasPack(int restaurant) {
    return IsFirstRest(restaurant) || (AssetBundleGamePlay::CheckHasBundleGamePlay(restaurant) &&
                                       AssetBundleGamePlay::CheckEnoughFileGameplay(restaurant));
}

bool CanPlay(int restaurant) { return IsUnlocked(restaurant) && HasPack(restaurant); }

Step NextStep(int restaurant) {
    if (IsFirstRest(restaurant) || CanPlay(restaurant)) return Step::None;
    const bool isOnlyLocked = !IsUnlocked(restaurant) && HasPack(restaurant);
    const bool isPaid = !IsUnlocked(restaurant) && CheckEnoughKeyToUnlockCurrentRest(restaurant);
    // Locked with the pack here gives Unlock even when keys are short, and pressing it then shows
    // the warning. Locked without the pack gives Unlock if the keys suffice, otherwise Download.
    // Unlocked without the pack gives Download.
    return isOnlyLocked || isPaid ? Step::Unlock : Step::Download;
}

int ReadyAfter(int restaurant) {
    const int next = GetRestUnlockByIdRest(restaurant);
    // A missing pack is no obstacle while there is internet and no earlier attempt has failed, but
    // a pack already on its way is.
    const bool isReady = next != -1 && !IsUnlocked(next) && CheckEnoughKeyToUnlockRest(restaurant) &&
                         !DownloadDefine::CheckHasDownloadCurrentRes(next) &&
                         (HasPack(next) || (GameUtils::HasInternet() && !outOfReach->contains(next)));
    return isReady ? next : 0;
}

static void UnlockIfPaid(int restaurant) {
    // Checked again here, because a download may end long after the button was pressed and the
    // state may have changed.
    if (!IsUnlocked(restaurant) && CheckEnoughKeyToUnlockCurrentRest(restaurant)) {
        UpdateKeyUnlockForRest(restaurant);
        justOpened = restaurant;
    }
    // Refreshed even if nothing was unlocked, since the arrival of the pack alone can make a
    // restaurant playable.
    if (const auto pager = WorldMapController::Instance()) pager->ShowNeighbours();
    if (const auto levels = UISelectLevel::Instance()) levels->CheckShowBtnUnlock();
}

void Unlock(int restaurant) {
    if (!IsUnlocked(restaurant) && !CheckEnoughKeyToUnlockCurrentRest(restaurant)) return ShowPopupWarring();
    // This can't go round in circles: Unlock passes on only without the pack, Download only with
    // it.
    HasPack(restaurant) ? UnlockIfPaid(restaurant) : Download(restaurant);
}

void Download(int restaurant) {
    if (HasPack(restaurant)) return Unlock(restaurant);
    if (DownloadDefine::CheckHasDownloadCurrentRes(restaurant)) return;
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // One download at a time. Pressing again for the same restaurant has returned silently above;
    // another one gets the popup.
    if (DownloadDefine::GetCurrentIndex() != -1) return ShowPopupWait();
    const std::string key = AssetBundleDefine::KeyOfRestaurant(restaurant);
    const FileConfigure* pack = AssetBundleGamePlay::ListBundleGamePlay->Find(key);
    if (!pack) {
        outOfReach->insert(restaurant);
        return UIUtils::UnexpectErrorNotice();
    }

    // Entered before the download starts, so a card redrawn right after the press already shows it
    // as on its way.
    DownloadDefine::AddRestaurantToList(restaurant);
    const auto complete = [restaurant] {
        // Taken off the list first, so that what UnlockIfPaid refreshes no longer finds the pack
        // on its way.
        DownloadDefine::RemoveCurrentIndex();
        UnlockIfPaid(restaurant);
    };
    const auto fail = [restaurant] {
        DownloadDefine::ClearListRestaurantDownload();
        if (GameUtils::InSceneGamePlay()) return;  // the map offers it again
        outOfReach->insert(restaurant);
        UIUtils::NoInternetNotice();
    };
    DownloadController::Instance()->OnDownloadSingleFile(key, *pack, complete, {}, fail);
}

bool IsJustOpened(int restaurant) { return restaurant != 0 && justOpened == restaurant; }
// The exchange leaves 0 behind, so the first call for the restaurant gives true and the next one
// false.
bool TakeJustOpened(int restaurant) { return IsJustOpened(restaurant) && std::exchange(*justOpened, 0) != 0; }

}  // namespace RestaurantOpening
