/*
 * Decides which restaurants are open, compares keys with what the next one needs, and shows the
 * messages that go with it. RestCanPlayNow joins the saved unlock state with the presence of the
 * pack, and both searches of the map use it as their test. Keys and unlock states belong to
 * DataManager.
 */
#include "content/packs/RestaurantUnlock.h"

#include <algorithm>

#include "content/packs/AssetBundleGamePlay.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Log.h"
#include "framework/ui/Notices.h"

namespace APIItemMapSupport {

bool RestCanPlayNow(int idRest) {
    return idRest > 0 && DataManager::GetDataModel().Restaurant(idRest).UnlockState() == 1 &&
           (IsFirstRest(idRest) || AssetBundleGamePlay::CheckHasBundleGamePlay(idRest));
}

int GetMapToScroll() {
    const std::vector<int>& map = ListIdMap();
    // If 1, 2 and 4 of the restaurants 1 to 5 can be played, this finds 4, while
    // GetLastRestCanPlayNow stops at the gap and gives 2.
    const auto last = std::find_if(map.rbegin(), map.rend(), RestCanPlayNow);
    return last == map.rend() ? 0 : *last;
}

int GetLastRestCanPlayNow() {
    const std::vector<int>& map = ListIdMap();
    const auto closed = std::ranges::find_if_not(map, RestCanPlayNow);
    // When all can be played, `closed` is the end and the one before it is the last of the map. An
    // empty map gives -1.
    return closed == map.begin() ? -1 : *std::prev(closed);
}

bool CheckEnoughKeyToUnlockRest(int idRest) {
    return Find(idRest) && DataManager::Instance()->GetRestaurantKeys(idRest) >= GetKeyRequireToUnlockRest(idRest);
}

bool CheckEnoughKeyToUnlockCurrentRest(int idRest) { return CheckEnoughKeyToUnlockRest(GetIdPreviousRest(idRest)); }
void UpdateKeyUnlockForRest(int idRest) { DataManager::GetDataModel().Restaurant(idRest).SetUnlockState(1); }

void ShowPopupWarring() { UIUtils::ShowMsg("title_collect_key", "collect_keys_to_unlock", "OK"); }

void ShowPopupWait() {
    Log::Error("has orther file downloading");
    ShowMessage("wait_download_finish_previous_res");
}

void ShowMessage(const std::string& content) { UIUtils::ShowMsg("", content, "OK"); }

}  // namespace APIItemMapSupport
