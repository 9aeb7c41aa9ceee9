/*
 * Fills one page of the map with a restaurant. Init settles the curtain, discards the old place
 * and has LoadPrefabMap ask for the new one, whose callback puts it in front of the player instead
 * of the bare land. OnArrive later draws the curtain aside if the restaurant has just opened.
 */
#include "map/pager/WorldMapItem.h"

#include "content/bundles/AssetBundleLoader.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/scene/Template.h"
#include "engine/time/Tween.h"
#include "map/navigation/RestaurantOpening.h"
#include "map/pager/MapPages.h"

ENGINE_COMPONENT(WorldMapItem);

void WorldMapItem::Init(int restaurant, bool forceInit) {
    // Comes before the early return, so that a restaurant already loaded is covered too when it
    // opens. Otherwise the curtain of the same restaurant is left alone, as it may still be
    // moving.
    if (RestaurantOpening::IsJustOpened(restaurant))
        curtain->SetStatusMapNormal();
    else if (restaurant != currentRestaurant)
        curtain->Owner().SetActive(false);
    if (restaurant == currentRestaurant && mapPrefab && !forceInit) return;
    currentRestaurant = restaurant;
    if (mapPrefab) mapPrefab->Destroy();
    mapPrefab = {};
    land->SetActive(true);
    LoadPrefabMap();
}

void WorldMapItem::OnArrive() {
    if (!RestaurantOpening::TakeJustOpened(currentRestaurant)) return;
    // The list from which the player has come closes first.
    Delay(&curtain->Owner(), 0.4, [this] { curtain->RunEffectUnlock(true); }).Real();
}

void WorldMapItem::LoadPrefabMap() {
    // Without its pack the land stays in view and `mapPrefab` stays empty, so the next Init tries
    // again.
    if (!APIItemMapSupport::IsFirstRest(currentRestaurant) &&
        !AssetBundleGamePlay::CheckHasBundleGamePlay(currentRestaurant))
        return;
    AssetBundleLoader::Instance()->LoadBundleBgMap(currentRestaurant, [this](const auto& place) {
        if (place) {
            mapPrefab = place->Make(&Owner());
            mapPrefab->SetIndex(1);
            land->SetActive(false);  // it would be painted for nobody
        }
        APIItemMapSupport::AddMapLoaded(currentRestaurant);
    });
}
