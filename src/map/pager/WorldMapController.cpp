/*
 * Shows the restaurants on a few page items that are reused in turn, and keeps `CurrentRestaurant`
 * in step with the page on the screen. Init sets up the scroller and jumps to a restaurant. After
 * that the scroller reports each new page to OnPage, which loads the neighbours, tells the item
 * and raises the event.
 */
#include "map/pager/WorldMapController.h"

#include "content/audio/AudioManager.h"
#include "content/packs/RestaurantUnlock.h"
#include "data/level/LevelState.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "framework/ui/TopbarMap.h"
#include "map/pager/MapPages.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

ENGINE_COMPONENT(WorldMapController);

using namespace APIItemMapSupport;

static Static<bool> firstTimeOpen{true};  // since the program was started

void WorldMapController::SetCurrentRestaurant(int restaurant) {
    levelState->CurrentRestaurant = restaurant;
    if (const auto bar = TopbarMap::Instance()) bar->UpdateCoinGemTopbar();  // each has coins of its own
}

static bool MayTurnTo(int page) {
    const int restaurant = GetIdRestaurantByIndex(page);
    const bool canPlay = RestCanPlayNow(restaurant);
    if (!canPlay) Log::Info("LerpToPage return " + std::to_string(restaurant));
    return canPlay;
}

void WorldMapController::Init() {
    APILevelSupport::GetListLevelRecoment();
    scrollSnapRect->InitScroll(GetNumRestaurant(), {.mayEnter = MayTurnTo});
    // Set after InitScroll, whose SetPage would otherwise report the starting page and overwrite
    // `CurrentRestaurant` before it is read below.
    scrollSnapRect->callbackAfterLerp = [this](int page) { OnPage(page); };
    const int last = GetMapToScroll();
    const bool isFirst = std::exchange(*firstTimeOpen, false);
    const int left = levelState->CurrentRestaurant;
    // If 7 is the last playable restaurant and 3 was left, the first opening shows 7 and later
    // ones show 3. With none playable it becomes 0, and the first restaurant is shown.
    const int opening = isFirst || last == 0 || GetIndexResById(left) < 0 ? last : left;
    SrollToPageWorldMap(opening != 0 ? opening : GetFirstRestTaurant());
}

void WorldMapController::SrollToPageWorldMap(int mapId, bool forceInit) {
    const int page = GetIndexResById(mapId) - 1;
    if (page < 0) return Log::Info("return");
    // SetPage reports only a changed page, so the restaurant is set here as well. The items must
    // hold their restaurants before SetPage, which reaches OnArrive through OnPage.
    SetCurrentRestaurant(mapId);
    ShowAround(page, forceInit);
    scrollSnapRect->SetPage(page);
}

void WorldMapController::OnPage(int page) {
    if (LoadRestaurantManager::IsEntering()) return;  // it still moved as the player went into a level
    const int restaurant = GetIdRestaurantByIndex(page);
    SetCurrentRestaurant(restaurant);
    ShowAround(page, false);
    ItemOf(page).OnArrive();
    onMapChangeEvent->Raise(restaurant);
}

void WorldMapController::ShowNeighbours() { ShowAround(scrollSnapRect->CurrentPage(), false); }

void WorldMapController::ShowAround(int page, bool forceInit) {
    LoadPage(page, forceInit);
    LoadPage(page - 1, false);
    LoadPage(page + 1, false);
}

WorldMapItem& WorldMapController::ItemOf(int page) const {
    // With 3 items, pages 3, 4 and 5 use items 0, 1 and 2, so neighbours never share one. Going on
    // from page 4 to 5 refills only item 0, from page 3 to 6.
    return *listItemsComponent[page % listItemsComponent.Count()];
}

void WorldMapController::LoadPage(int page, bool forceInit) {
    if (page < 0 || page >= GetNumRestaurant()) return;
    ItemOf(page).Init(GetIdRestaurantByIndex(page), forceInit);
    scrollSnapRect->MoveItemPos(page % listItemsComponent.Count(), page);
}

void WorldMapController::ScrollNextWorldMap() {
    const int next = GetRestUnlockByIdRest(levelState->CurrentRestaurant);
    if (!RestCanPlayNow(next)) return;
    // The map glides only onto a page that was loaded before; otherwise it jumps there and loads
    // it anew.
    if (CheckMapLoaded(next))
        scrollSnapRect->NextScreen();
    else
        SrollToPageWorldMap(next, true);
    AudioManager::PlaySoundBtn();
}

void WorldMapController::ScrollPreviousWorldMap() {
    scrollSnapRect->PreviousScreen();
    AudioManager::PlaySoundBtn();
}

/// A page that fills the screen would only hide it.
void WorldMapController::OnLateUpdate() {
    const Vec2 offset = ItemOf(scrollSnapRect->CurrentPage()).Owner().Position();
    sky->SetActive(offset.Length() * Screen::UnitsPerWorldUnit > 0.1f);
}
