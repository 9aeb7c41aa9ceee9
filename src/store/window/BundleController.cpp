/*
 * Builds the bundle tab by making one of two templates for each row of the bundle table and
 * letting the component on it fill itself. A bundle that is one offer keeps a copy of its first
 * product, which its kind draws and its buy button sells through the store window. The small
 * bundle instead hands its products to gem pack items, which show and sell them on their own.
 */
#include "store/window/BundleController.h"

#include <span>

#include "data/config/GameConfigManager.h"
#include "engine/assets/Resources.h"
#include "framework/rules/Rewards.h"
#include "framework/time/DurationTexts.h"
#include "store/purchases/IAPManager.h"
#include "store/window/StoreController.h"

ENGINE_COMPONENT(BundleController);
ENGINE_COMPONENT(BundleItemController);
ENGINE_COMPONENT(BundleSmallItem);
ENGINE_COMPONENT(BundleNormalItem);
ENGINE_COMPONENT(BundleSpecialItem);

// The price text is written again at each store event, as what `GetIAPData` returns may have
// changed by then.
void BundleOffer::OnCreate() { IAPManager::onIAPEvent->Add(this, &BundleOffer::UpdatePrice); }

void BundleOffer::Init(const BundleItemCfg& bundle, const Template& rewardItem) {
    // Has to come before `Show`, because the kinds read their rewards from `product` and not from
    // the bundle. The bundle needs at least one product.
    product = bundle.dataCfg.at(0);
    Show(bundle, rewardItem);
    UpdatePrice();
}

void BundleOffer::OnClickBtnBuy() { StoreController::Instance()->BuyProduct(Sales::Of(product, Seller::Bundle)); }

void BundleOffer::UpdatePrice() { txtPrice->SetText(IAPManager::Instance()->GetIAPData(product.productId).price); }

/// What stands before a number of gems differs.
static void MakeCells(std::span<const GameRewardItem> rewards, const Template& cell, const Ref<SceneObject>& parent,
                      const std::string& beforeGems = "") {
    for (const GameRewardItem& reward : rewards) {
        // With "x" before gems, a reward of 500 gems reads "x500"; with the default it reads
        // "500". Other rewards take the text of `AmountOf`.
        const bool isGems = reward.type == REWARD_TYPE::GEM;
        cell.Make(parent)->Get<RewardItem>()->Show(
            GameUtils::GetGameRewardItemSpriteName(reward),
            isGems ? beforeGems + std::to_string(reward.quantity) : AmountOf(reward));
    }
}

void BundleItemController::Show(const BundleItemCfg& bundle, const Template& rewardItem) {
    txtName->SetTerm(bundle.name);
    imgIcon->sprite = StoreController::GetStoreSprite(bundle.imgIcon);
    imgPackType->Show(bundle.packageType);
    MakeCells(product.rewards.config, rewardItem, objGrid);
}

void BundleNormalItem::Show(const BundleItemCfg& bundle, const Template& rewardItem) {
    txtName->SetText(bundle.name);
    MakeCells(product.rewards.config, rewardItem, gridItem, "x");
    // Only a grid of exactly three is touched, and the count takes in all children, so the grid
    // must hold nothing but the cells. The content of the third cell moves 90 to the right, while
    // the cell itself stays where it is.
    if (gridItem->ChildCount() != 3) return;
    const Ref<SceneObject> last = gridItem->Child(2)->Child(0);
    last->SetAnchoredPosition(last->AnchoredPosition() + Vec2{90, 0});
}

void BundleSpecialItem::Show(const BundleItemCfg& bundle, const Template&) {
    txtName->SetText(bundle.name);
    if (!product.rewards.config.empty()) txtRewards->SetText("x" + std::to_string(product.rewards.config[0].quantity));
    imgIcon->sprite = Resources::FindSprite("commonAtlas/" + bundle.imgIcon);
    imgIcon->SetNativeSize();
}

void BundleSmallItem::Init(const BundleItemCfg& bundle, const Template& rewardItem) {
    for (int i = 0; i < iapItem.Count(); ++i) {
        const IAPItemCfg& offer = bundle.dataCfg.at(static_cast<std::size_t>(i));
        iapItem[i]->Init(offer);
        const std::span<const GameRewardItem> rewards = offer.rewards.config;
        // The item already shows the first reward as its number of gems, so the cells begin with
        // the second: three rewards give two cells. An empty list has to be left out, since
        // `subspan(1)` needs at least one element.
        if (!rewards.empty()) MakeCells(rewards.subspan(1), rewardItem, iapItem[i]->Owner().Find("others"));
    }
}

void BundleController::Fill(const Ref<SceneObject>& list) {
    // Comes before the loop because it changes what rows of the tables sell.
    Sales::TakeUpPromotions();
    for (const BundleItemCfg& row : GameConfigManager::Instance()->tableBundle.datas) {
        const Template& kind = row.type == BUNDLE_TYPE::BUNDLE_SMALL ? *bundleSmallItem : *bundleNewItem;
        kind.Make(list)->Get<BundleBase>()->Init(row, *rewardItem);
    }
}
