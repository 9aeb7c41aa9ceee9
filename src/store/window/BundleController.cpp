#include "store/window/BundleController.h"

#include <span>

#include "data/config/GameConfigManager.h"
#include "framework/rules/Rewards.h"
#include "framework/time/DurationTexts.h"
#include "store/purchases/IAPManager.h"
#include "store/window/StoreController.h"

ENGINE_COMPONENT(BundleController);
ENGINE_COMPONENT(BundleItemController);
ENGINE_COMPONENT(BundleSmallItem);

static std::string AmountOf(const GameRewardItem& reward) {
    if (reward.type == REWARD_TYPE::HEART) return GameUtils::GetTimeString(reward.quantity);
    return (reward.type == REWARD_TYPE::GEM ? "" : "x") + std::to_string(reward.quantity);
}

static void MakeCells(std::span<const GameRewardItem> rewards, const Template& cell, const Ref<SceneObject>& parent) {
    for (const GameRewardItem& reward : rewards)
        cell.Make(parent)->Get<RewardItem>()->Show(GameUtils::GetGameRewardItemSpriteName(reward), AmountOf(reward));
}

void BundleItemController::Init(BundleItemCfg& bundle, const Template& rewardItem) {
    product = Promoted(bundle.dataCfg.at(0));
    txtName->SetTerm(bundle.name);
    imgIcon->sprite = StoreController::GetStoreSprite(bundle.imgIcon);
    imgPackType->Show(bundle.packageType);
    MakeCells(product.rewards.config, rewardItem, objGrid);
    btnBuy->Clicked.Set(this, [this] { StoreController::Instance()->BuyProduct(Sales::Of(product, Seller::Bundle)); });
    UpdatePrice();
}

void BundleItemController::UpdatePrice() {
    txtPrice->SetText(IAPManager::Instance()->GetIAPData(product.productId).price);
}

void BundleSmallItem::Init(BundleItemCfg& bundle, const Template& rewardItem) {
    for (int i = 0; i < iapItem.Count(); ++i) {
        const IAPItemCfg& offer = Promoted(bundle.dataCfg.at(static_cast<std::size_t>(i)));
        iapItem[i]->Init(offer);
        const std::span<const GameRewardItem> rewards = offer.rewards.config;
        if (!rewards.empty()) MakeCells(rewards.subspan(1), rewardItem, iapItem[i]->Owner().Find("others"));
    }
}

void BundleSmallItem::UpdatePrice() {
    for (const auto& offer : iapItem) offer->UpdatePrice();
}

void BundleController::OnCreate() {
    IAPManager::onIAPEvent->Add(this, [this] {
        for (const Ref<BundleBase>& row : Owner().AllBelow<BundleBase>()) row->UpdatePrice();
    });
}

void BundleController::Fill(const Ref<SceneObject>& list) {
    for (BundleItemCfg& row : GameConfigManager::Instance()->tableBundle.datas) {
        const Template& kind = row.type == BUNDLE_TYPE::BUNDLE_SMALL ? *bundleSmallItem : *bundleNewItem;
        kind.Make(list)->Get<BundleBase>()->Init(row, *rewardItem);
    }
}
