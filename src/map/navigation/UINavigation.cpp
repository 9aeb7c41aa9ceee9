/*
 * Fills the scrolling list with one card per restaurant between two padding rows and opens it at
 * the place the caller asked for. The list asks OnGetItemByIndex for its rows, whose numbers equal
 * the restaurants' places counted from 1.
 */
#include "map/navigation/UINavigation.h"

#include <algorithm>

#include "data/tables/APIItemMapSupport.h"
#include "framework/ui/UITopbarManager.h"
#include "map/navigation/GoHide.h"
#include "map/navigation/NavigationEffector.h"
#include "map/navigation/NaviItem.h"
#include "map/navigation/OpenNavigation.h"

ENGINE_COMPONENT(UINavigation);

void UINavigation::OnShow() {
    UIPopWindows::OnShow();
    UITopbarManager::Instance()->ShowTopbarMap(0);  // its title stands there
    totalRest = APIItemMapSupport::GetNumRestaurant();
    scrollNavi->Init(totalRest + 2, [this](LoopList& cards, int index) { return OnGetItemByIndex(cards, index); });
    NavigationEffector::RunShowItemsEffect(*scrollNavi);
    if (const auto* asked = Args<NavigationArgs>())
        ScrollToIndexAndDownload(APIItemMapSupport::GetIndexResById(asked->restaurant), asked->unlocks);
}

/// The first and the last one are only there to leave some room.
Ref<SceneObject> UINavigation::OnGetItemByIndex(LoopList& cards, int index) {
    if (index < 0 || index > totalRest + 1) return {};
    // With 5 restaurants the rows run from 0 to 6: rows 0 and 6 are padding, and row 3 gets index
    // 2.
    if (index == 0 || index == totalRest + 1) return cards.NewRow("navi_padding");
    const Ref<SceneObject> card = cards.NewRow("NaviItem");
    card->Get<NaviItem>()->InitData(index - 1);
    return card;
}

void UINavigation::ScrollToIndexAndDownload(int indexNavi, bool isDownload) {
    // Place 3 scrolls to row 2, which keeps the restaurant before it in view; the clamp holds the
    // target at 0 or above even without restaurants.
    scrollNavi->ScrollTo(std::clamp(indexNavi - 1, 0, std::max(totalRest - 1, 0)));
    const Ref<SceneObject> card = isDownload ? scrollNavi->Row(indexNavi) : Ref<SceneObject>();
    if (card) card->Get<NaviItem>()->OnClickUnlockRestaurant();
}

void UINavigation::OnClickBtnClose() {
    UIPopWindows::OnClickBtnClose();
    UITopbarManager::Instance()->ShowTopbarMap();
    // Does nothing to buttons that weren't moved aside, because Go returns when the state stays
    // the same.
    MapSupporter::GoHide::GoAll(Navigation::MovesAside, false, 0.2);
}
