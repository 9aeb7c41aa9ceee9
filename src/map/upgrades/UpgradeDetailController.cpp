/*
 * Shows the chosen item with its stars, values and price, and buys its next level. Init fills
 * everything from the item's step and runs again after each purchase. A tap goes to
 * UpgradePurchase; if only coins are missing, the conversion popup takes over, and its success
 * ends in the same OnUpgradeSuccess as a direct purchase.
 */
#include "map/upgrades/UpgradeDetailController.h"

#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "map/upgrades/UpgradeController.h"
#include "map/upgrades/UpgradeConvertController.h"
#include "map/upgrades/UpgradePurchase.h"

ENGINE_COMPONENT(UpgradeProgressController);
ENGINE_COMPONENT(UpgradeDetailController);

/// Where the rows have it.
static int UpgradeData::*ValueOf(UPGRADE_PROPERTY property) {
    // Gives a pointer to the member, so that one lookup serves both the current row and the next.
    // Burn time leaves the switch and is returned at the end.
    switch (property) {
        case UPGRADE_PROPERTY::COOK_TIME:
            return &UpgradeData::cookTime;
        case UPGRADE_PROPERTY::FOOD_PRICE:
            return &UpgradeData::foodPrice;
        case UPGRADE_PROPERTY::SLOT_COUNT:
            return &UpgradeData::capacity;
        case UPGRADE_PROPERTY::BURN_TIME:
            break;
    }
    return &UpgradeData::burnTime;
}

void UpgradeProgressController::Init(const UpgradeStep& step) {
    const int now = step.currentData->*ValueOf(upgradeProperty), next = step.upgradeData->*ValueOf(upgradeProperty);
    const bool isFull = step.state == UPGRADE_STATE::FULL;
    // A value that goes from 5 to 4 is shown, one that stays at 5 is not. At full level there is
    // no change to show, so the value stands alone; a next value of 0 hides the line in any case.
    Owner().SetActive(step.state != UPGRADE_STATE::LOCK && next > 0 && (isFull || now != next));
    txtCurrent->SetText(std::to_string(now));
    txtCurrent->Owner().SetActive(!isFull);
    arrow->SetActive(!isFull);
    txtUpgrade->SetText(std::to_string(next));
}

void UpgradeDetailController::Init(UpgradeItemController& item, UpgradeController& screen) {
    // Held as a Ref, because the item may be gone by the time the button is tapped.
    upgradeItemCtrl = Ref(&item);
    controller = &screen;
    const UpgradeStep& step = item.Step();
    const int restaurant = screen.Kitchen().mapId;
    const bool isLocked = step.state == UPGRADE_STATE::LOCK, isFull = step.state == UPGRADE_STATE::FULL;
    txtName->SetTerm("Upgrade/upgr_" + std::to_string(restaurant) + "_" + std::to_string(step.currentData->id));
    imgItem->sprite = isLocked ? *spriteBoxLock : screen.GetSprite(step.upgradeData->image);

    starRoot->SetActive(!isLocked);
    // At level 2 the stars with index 0 and 1 are full. At full level all are, whatever number the
    // row has.
    for (int i = 0; i < imgStar.Count(); ++i)
        imgStar[i]->sprite = isFull || i < step.currentData->level ? *spriteStarFull : *spriteStarEmpty;
    int lines = 0;
    for (const auto& line : upgradeProgress) {
        line->Init(step);
        // Init has just decided whether the line is shown, so it can be counted only afterwards.
        if (line->Owner().IsActive()) ++lines;
    }
    // Three or more lines are shrunk to 0.8.
    layoutProgress->SetScale(lines < 3 ? 1.0f : 0.8f);

    // For an item that can be bought the text below is still set to "Full", but stays hidden.
    txtState->Owner().SetActive(isLocked || isFull);
    if (isLocked)
        txtState->SetTerm("Upgrade/Unlock_at", {{"LEVEL", std::to_string(step.currentData->unlockAt)}});
    else
        txtState->SetTerm("Upgrade/Full");
    btnUpgrade->Owner().SetActive(step.state == UPGRADE_STATE::AVAILABLE);
    cost->Show(step.upgradeData->costCoin, step.upgradeData->costGem, restaurant);
}

void UpgradeDetailController::OnClickBtnUpgrade() {
    // Nothing is bought without an item, or for one that is locked or full.
    if (!upgradeItemCtrl || upgradeItemCtrl->Step().state != UPGRADE_STATE::AVAILABLE) return;
    switch (UpgradePurchase::Buy(controller->Kitchen().mapId, *upgradeItemCtrl->Step().upgradeData)) {
        case UpgradePurchase::Result::Bought:
            return OnUpgradeSuccess();
        case UpgradePurchase::Result::CoinsMissing:
            return OfferConversion();
        case UpgradePurchase::Result::GemsMissing:
            return UIUtils::VisitShopNotice();
    }
}

void UpgradeDetailController::OnUpgradeSuccess() {
    PlayUpgradeEffect();
    // The screen refreshes its tab and then calls Init here again with the same item.
    controller->OnUpgradeSuccess(*upgradeItemCtrl);
}

/// For the item that is chosen now.
void UpgradeDetailController::OfferConversion() {
    const UpgradeData& row = *upgradeItemCtrl->Step().upgradeData;
    PopupManager::Instance()->OpenPopupWindows(
        UIConstants::UIUpgradeConvert,
        {.args = ConversionOffer{controller->Kitchen().mapId, &row, [detail = Ref(this)] {
                                     // The popup may outlive these details, so the Ref is checked
                                     // before the call.
                                     if (detail) detail->OnUpgradeSuccess();
                                 }}});
}

void UpgradeDetailController::PlayUpgradeEffect() {
    upgradeEffect->SetActive(false);  // it begins anew
    upgradeEffect->SetActive(true);
    GiveWay(&imgItem->Owner(), 0.3);
    // Without this, a purchase one second after another would lose its effect after half a second,
    // when the first timer runs out, instead of after 1.5.
    effectEnd.Cancel();
    effectEnd = Delay(this, 1.5, [this] { upgradeEffect->SetActive(false); });
}
