/*
 * Fills the gem tab with a row for each entry of the IAP table, once the promotions have been
 * taken up into the tables. A row keeps a copy of its entry, works out the gems and the saving
 * from it, and sells that copy through the store window. The price is asked of the IAP manager and
 * written again at each store event.
 */
#include "store/window/IAPController.h"

#include <cmath>

#include "data/config/GameConfigManager.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "store/purchases/IAPManager.h"
#include "store/window/StoreController.h"

ENGINE_COMPONENT(IAPController);
ENGINE_COMPONENT(IAPItem);

/// In per cent, against the gems that the same money buys at the first pack's rate.
static long Saving(int usual, int offered) {
    // With 100 gems as usual and 125 offered, 100 / 125 * 100 is 80, which leaves a saving of 20.
    // `offered` must not be 0; `Init` sees to that.
    return std::lrint(100 - static_cast<float>(usual) / static_cast<float>(offered) * 100);
}

void IAPItem::OnCreate() { IAPManager::onIAPEvent->Add(this, &IAPItem::UpdatePrice); }

void IAPItem::Init(const IAPItemCfg& item) {
    // `UpdatePrice` and the buy button work on this copy, so it is set first.
    iapItemCfg = item;
    const int gems = item.rewards.config.empty() ? 0 : item.rewards.config[0].quantity;
    txtReward->SetText("+" + std::to_string(gems));
    if (txtOldGem) txtOldGem->SetText(std::to_string(item.oldGemValue));
    txtName->SetTerm(item.name);
    const long saved = gems > 0 ? Saving(item.oldGemValue, gems) : 0;
    // No gems, or no more than the old value, gives 0 or less, and the saving is hidden.
    saving->SetActive(saved > 0);
    txtSave->SetTerm("IAP/Save", {{"VAL", std::to_string(saved)}});
    imgIcon->sprite = StoreController::GetStoreSprite(item.img);
    if (imgPackType) imgPackType->Show(item.packageType);
    UpdatePrice();
}

void IAPItem::OnClickBtnBuy() { StoreController::Instance()->BuyProduct(Sales::Of(iapItemCfg, Seller::GemPack)); }

void IAPItem::UpdatePrice() { txtPrice->SetText(IAPManager::Instance()->GetIAPData(iapItemCfg.productId).price); }

StoreItemCfg IAPItem::Place() const {
    const SceneObject& icon = imgIcon->Owner();
    StoreItemCfg place;
    place.img = imgIcon->sprite.Get() ? imgIcon->sprite.Get()->name : "";
    place.posX = Owner().AnchoredPosition().x, place.posY = Owner().AnchoredPosition().y;
    place.iconPosX = icon.AnchoredPosition().x, place.iconPosY = icon.AnchoredPosition().y;
    place.iconWidth = icon.Size().x, place.iconHeight = icon.Size().y;
    return place;
}

void IAPController::PlayAnimShow() {
    // The page is visible from the start at 0.6 and reaches full opacity in 0.35 seconds.
    CanvasGroup::Of(Owner()).alpha = 0.6f;
    AlphaTo(&Owner(), 1, 0.35).Real();
}

void IAPController::Fill(const Ref<SceneObject>& list) {
    Sales::TakeUpPromotions();
    for (const IAPItemCfg& row : GameConfigManager::Instance()->tableIAP.datas)
        iapItem->Make(list)->Get<IAPItem>()->Init(row);
}
