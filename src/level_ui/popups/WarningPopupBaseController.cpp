/*
 * Offers to go on with a level for a stored item, for gems or for free. UpdateUI takes icon and
 * text of the progress from UIManager, while Setups writes reason and deal for the driver's
 * CurrentWarningPopupType. The driver carries out the deal, and the popup closes only if that
 * worked.
 */
#include "level_ui/popups/WarningPopupBaseController.h"

#include "data/stores/DataManagerEvent.h"
#include "framework/ui/Notices.h"
#include "framework/ui/TapGuard.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(WarningPopupBaseController);

void WarningPopupBaseController::OnCreate() {
    // Only the deal is written anew, since gems that come in don't change the progress shown above
    // it.
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { Setups(); });
}

void WarningPopupBaseController::UpdateUI() {
    GameplayPopupBaseController::UpdateUI();
    TapGuard::Interrupted();  // who still taps, for example on what has just gone into the bin
    statusIcon->sprite = UIManager::Instance()->ProcessBarSprite();
    warningPopupGameplayStatusText->SetText(UIManager::Instance()->ProcessBarText());
    Setups();
}

void WarningPopupBaseController::Setups() {
    const GameplayManager& level = *GameplayManager::Instance();
    const MODE_GAMEPLAY warning = level.CurrentWarningPopupType;
    const ContinueOffer& offer = ContinueOffer::Of(warning);
    // A warning with a level condition has its own words; for others the offer names a term, and
    // the amount from the settings is put into it. With neither, the text stays as it was.
    if (LevelCondition::Of(warning))
        warningPopupReasonText->SetTerm(ModeLook::Of(warning).continueReason);
    else if (offer.reason)
        warningPopupReasonText->SetTerm(
            offer.reason, {{offer.parameter, std::to_string(Gameplay::ConfigsManager::Instance().Main.*offer.amount)}});
    const int stored = APIManager::GetBoost(offer.stored), price = level.Continues().Price(warning);

    txtNumBoost->SetText("x" + std::to_string(stored));
    iconNumber->SetActive(stored > 0);
    // Stock goes before gems. With 2 stored it says "x2" and "Use", whatever the price; with none
    // and a price of 10 it shows the gem and 10; with none and a price of 0, "Free".
    gemGo->SetActive(stored <= 0 && price > 0);
    if (gemGo->IsActive())
        warningPopupDealText->SetText(std::to_string(price));
    else
        warningPopupDealText->SetTerm(stored > 0 ? "Use" : "Free");
}

void WarningPopupBaseController::OnClickBtnClose() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    Close([] { GameplayManager::Instance()->OnWarningPopupButtonPressed_Close(); });
}

void WarningPopupBaseController::OnPressed_Deal() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    // On failure the popup stays open behind the notice, so the player can still take the deal or
    // close it.
    if (GameplayManager::Instance()->OnWarningPopupButtonPressed_Deal())
        Close();
    else
        UIUtils::VisitShopNotice();
}
