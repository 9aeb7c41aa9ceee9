/*
 * Sells boosters in two ways that share one purchase. UpdateUI looks up the item for the driver's
 * CurrentBuyBoosterPopupType, which must be set before the popup opens, and passes it to the
 * subclass's Fill. Fill calls Offer, which keeps number and price, and OnPressed_Buy pays for
 * exactly these.
 */
#include "level_ui/popups/BoosterShop.h"

#include "content/audio/AudioManager.h"
#include "data/tables/StoreTables.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Surroundings.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/goal/LevelLooks.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(BuyBoosterPopupController);
ENGINE_COMPONENT(UIBuyBoostGameplay);

void BoosterShop::UpdateUI() {
    GameplayPopupBaseController::UpdateUI();
    const BoosterItemCfg* item = GameUtils::GetBoosterItemCfg(GameplayManager::Instance()->CurrentBuyBoosterPopupType);
    buyButton->interactable = item != nullptr;
    // Without an item Fill isn't called, and the button above is already off, so no old offer can
    // be bought.
    if (!item) return;
    titleText->SetTerm(item->name);
    const int happyHour = Gameplay::ConfigsManager::Instance().Main.RushHourBoostTime;
    contentText->SetTerm(item->des, {{"TIME", std::to_string(happyHour)}});
    imageBoost->sprite = CommonPicture(item->img);
    Fill(*item);
}

void BoosterShop::Offer(int newNumber, int newPrice) {
    number = newNumber;
    price = newPrice;
    txtNumber->SetText(std::to_string(number));
    gemNeededText->SetText(std::to_string(price));
}

void BoosterShop::OnPressed_Buy() {
    // Closes only after a purchase that worked, and in the subclass's own way, so the player gets
    // back to where the shop was opened.
    if (GameUtils::BuyBoosters(
            GameplayManager::Instance()->CurrentBuyBoosterPopupType, number, price,
            GameUtils::InSceneMap() ? CURRENCY_CHANGE_LOCATION::LEVEL_SCREEN : CURRENCY_CHANGE_LOCATION::GAMEPLAY))
        OnClickBtnClose();
}

void BuyBoosterPopupController::Fill(const BoosterItemCfg& item) { Offer(3, item.costX3); }

void BuyBoosterPopupController::OnClickBtnClose() {
    AudioManager::PlaySoundBtn();
    // On the map and over the lose popup there is no pause popup to go back to.
    if (GameUtils::InSceneMap() || PopupManager::Instance()->IsActivePopup(UIConstants::UIGameLose)) return Close();
    CloseFor([] { GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE}); });
}

void UIBuyBoostGameplay::Fill(const BoosterItemCfg& item) {
    priceBoost = item.costX1;
    Offer(1, priceBoost);
}

void UIBuyBoostGameplay::Count(int change) {
    AudioManager::PlaySoundBtn();
    // One is the least that can be sold. At a price of 20, two presses on plus lead from 1 to 3
    // for 60; minus at 1 changes nothing.
    const int wanted = std::max(Number() + change, 1);
    Offer(wanted, wanted * priceBoost);
}

void UIBuyBoostGameplay::OnClickBtnClose() {
    AudioManager::PlaySoundBtn();
    Close([] { GameplayManager::Instance()->OnPausePopupButtonPressed_Resume(); });
}
