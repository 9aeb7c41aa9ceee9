/*
 * Fills the shop's cards and the panel of the chosen decoration, where it can be bought. A press
 * on a card goes through DecorateController::OnSelect to the panel's Init, which keeps the data
 * and the restaurant. ShowState and the purchase work with these two, so Init has to come first.
 */
#include "map/decorate/DecorateDetailController.h"

#include <algorithm>

#include "data/stores/DataManager.h"
#include "engine/assets/Resources.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Payment.h"
#include "map/decorate/DecorateController.h"

ENGINE_COMPONENT(DecorateItemController);
ENGINE_COMPONENT(DecorateDetailController);

SpritePtr DecorationPicture(const DecorateData& data) { return Resources::FindSprite("decorations/" + data.image); }

void DecorateItemController::Init(const DecorateData& newData, int resId, DecorateController& shop) {
    data = newData;
    imgItem->sprite = DecorationPicture(data);
    cost->Show(data.costCoin, data.costGem, resId);
    btnChoose->Clicked.Set(this, [this, &shop] { shop.OnSelect(*this); });
}

void DecorateDetailController::Init(const DecorateData& newData, int resId) {
    decorateData = newData;
    currentResId = resId;
    imgItem->sprite = DecorationPicture(decorateData);
    txtName->SetTerm(decorateData.name);
    cost->Show(decorateData.costCoin, decorateData.costGem, currentResId);
    ShowState();
}

void DecorateDetailController::ShowState() {
    const auto bought = DataManager::GetDataModel().Restaurant(currentResId).dataDecorate.Get(decorateData.id);
    // Counts purchases of this very level: having bought level 1 of a decoration doesn't show
    // level 2 as bought.
    const auto levels = std::ranges::count(bought->datas, decorateData.level, &ModelDecorateSubData::level);
    txtState->Owner().SetActive(levels > 0);
}

void DecorateDetailController::OnClickBtnBuy() {
    // Stores the level and the time of purchase under the decoration's id. It is handed to Pay
    // instead of being run here, since the record depends on the payment.
    const auto record = [this] {
        DataManager::GetDataModel()
            .Restaurant(currentResId)
            .dataDecorate.Change(decorateData.id, [this](ModelDecorateData& decoration) {
                decoration.SetSubData({decorateData.level, DateTimeUtils::ToStringFormatExact(Clock::Now())});
            });
    };
    GameUtils::Pay({.coins = decorateData.costCoin, .gems = decorateData.costGem, .resId = currentResId}, {}, record,
                   GameUtils::IfShort::NOTHING);
    // Reads the state from the stored data again, instead of taking the press for a purchase.
    ShowState();
}
