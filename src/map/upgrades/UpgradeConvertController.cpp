/*
 * Shows what an upgrade costs in gems when coins are short, and buys it on a tap. The offer comes
 * with the popup's arguments; OnShow works out the gems and Convert spends them. Success is
 * reported through onBought, while a failed purchase leads to the store or to a notice.
 */
#include "map/upgrades/UpgradeConvertController.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/Shortcuts.h"
#include "level_ui/goal/LevelLooks.h"
#include "map/upgrades/UpgradePurchase.h"
#include "simulation/kitchen/UpgradeUtils.h"

ENGINE_COMPONENT(UpgradeConvertController);

void UpgradeConvertController::OnShow() {
    UIPopWindows::OnShow();
    if (!Args<ConversionOffer>()) return OnHide();
    const ConversionOffer& offer = *Args<ConversionOffer>();
    const int coins = DataManager::GetDataModel().Restaurant(offer.resId).Coins(), price = offer.upgradeData->costCoin;
    // Kept in the member, so that Convert charges the very number shown here.
    gems = UpgradeUtils::GemsForMissingCoins(offer.resId, price);
    // With 120 coins and a price of 200 this reads "120/200".
    txtCurrent->SetText(std::to_string(coins) + "/" + std::to_string(price));
    txtCoin->SetText(std::to_string(coins));
    txtGem->SetText(std::to_string(gems));
    for (const auto& coin : {&iconCoin, &imgCoin}) (*coin)->sprite = CoinPicture(offer.resId);
}

void UpgradeConvertController::Convert() {
    // A copy, so that the callback doesn't depend on the popup's arguments while the purchase
    // runs.
    const ConversionOffer offer = *Args<ConversionOffer>();
    // onBought is called only after a successful purchase, and must be set.
    if (UpgradePurchase::BuyWithGems(offer.resId, *offer.upgradeData, gems)) return offer.onBought();
    if (UIUtils::HasStore())
        UIUtils::OpenStoreTab(levelState->CurrentRestaurant, STORE_TYPE::BUNDLE);
    else
        UIUtils::VisitShopNotice();
}
