/*
 * Arranges the bar at the top for the map, the store and the upgrades, and fills it with what the
 * player has. The four show and hide methods go through Arrange, which sets scale, place and the
 * three switchable bars together, so each call replaces what the screen before had set.
 * OnSetDataUI reads the numbers anew from the save, when the bar is enabled and after a currency
 * change.
 */
#include "map/topbar/TopbarMap.h"

#include "content/bundles/ResourceManager.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "engine/ui/Canvas.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Shortcuts.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(TopbarMap);

/// Where the bar leaves room for the button that closes the screen below it.
static float Aside() { return GameUtils::IsScreenIpad() ? -280.0f : -250.0f; }

float TopbarMap::GetTopBarScale() { return GameUtils::IsScreenIpad() ? 0.75f : 0.9f; }
float TopbarMap::GetTopBarPos() { return GameUtils::IsScreenIpad() ? -120.0f : 0.0f; }

void TopbarMap::ShowTopBarShop() { Arrange(Aside(), {.boosters = true, .lives = false, .coins = false}); }
void TopbarMap::HideTopBarShop() { Arrange(GetTopBarPos(), {.boosters = false, .lives = true, .coins = true}); }
void TopbarMap::ShowTopBarUpgrade() { Arrange(Aside(), {.boosters = false, .lives = false, .coins = true}); }
void TopbarMap::HideTopBarUpgrade() {
    // The upgrades leave the same bar behind as the store, but the canvas order is set to 1 as
    // well.
    HideTopBarShop();
    OnSetLayerTopbar(1);
}

void TopbarMap::OnSetLayerTopbar(int orderInlayer) {
    // Nothing happens on an object without a canvas.
    if (const Ref<Canvas> canvas = Owner().Get<Canvas>()) canvas->order = orderInlayer;
}

void TopbarMap::OnCreate() {
    Singleton::OnCreate();
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { OnSetDataUI(); });
    btnAddGem->Clicked.Add(this,
                           [] { UIUtils::OpenStoreTab(GameplayManager::Level->CurrentRestaurant, STORE_TYPE::IAP); });
}

void TopbarMap::OnSetDataUI() {
    DataModel& save = DataManager::GetDataModel();
    DataRestaurant& restaurant = save.Restaurant(GameplayManager::Level->CurrentRestaurant);
    // Coins belong to a restaurant, so number and icon follow the current one; gems, lives and
    // boosters are shared by the whole save.
    txtCoin->SetText(std::to_string(restaurant.Coins()));
    ResourceManager::LoadSpriteFromCommonAtlas("coin" + std::to_string(restaurant.Id),
                                               [this](const SpritePtr& coin) { iconCoin->sprite = coin; });
    txtGem->SetText(std::to_string(save.currency.Gems()));
    // A negative count shows as 0.
    txtNumHeart->SetText(std::to_string(std::max(save.currency.Heart(), 0)));
    for (int i = 0; i < txtBoosters.Count(); ++i)
        txtBoosters[i]->SetText(std::to_string(save.currency.GetBooster(static_cast<BOOST_TYPE>(i))));
}

void TopbarMap::Arrange(float x, Bars shown) {
    Owner().SetScale(GetTopBarScale());
    Owner().SetAnchoredPosition({x, 8.5f});
    allBoostBar->SetActive(shown.boosters);
    imgHeart->SetActive(shown.lives);
    coinBar->SetActive(shown.coins);
}
