#include "level_ui/popups/WarningPopupBaseController.h"

#include <algorithm>

#include "data/stores/DataManagerEvent.h"
#include "framework/ui/Notices.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/restaurant/ConfigsManager.h"

ENGINE_COMPONENT(WarningPopupBaseController);

using Gameplay::ConfigsManager;

namespace {

/// An offer for which the player may have stored a continue. After a failed condition there is only a second chance.
struct StoredOffer {
    MODE_GAMEPLAY warning;
    BOOST_TYPE booster;
    const char *reason, *parameter;  ///< a term, which says how much there is
    int Configs::*amount;
    int (ConfigsManager::*price)(int times) const;
};

constexpr StoredOffer storedOffers[]{
    {MODE_GAMEPLAY::TIME, BOOST_TYPE::NMT, "GamePlay/WARNING_POPUP_TIME_REASON", "TIME",
     &Configs::OfferSecondsWhenOutOfTime, &ConfigsManager::GemsToContinueWhenNMT},
    {MODE_GAMEPLAY::RUSH_HOUR, BOOST_TYPE::NMC, "GamePlay/NEED_MORE_CUSTOMER_REASON", "NUM_CUS",
     &Configs::OfferCusWhenRushHour, &ConfigsManager::GemsToContinueWhenNMC},
};

}  // namespace

void WarningPopupBaseController::OnCreate() {
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { Setups(); });
}

void WarningPopupBaseController::InitBtnEvents() {
    warningPopupDealButton->Clicked.Set(this, &WarningPopupBaseController::OnPressed_Deal);
}

void WarningPopupBaseController::UpdateUI() {
    GameplayPopupBaseController::UpdateUI();
    statusIcon->sprite = UIManager::Instance()->ProcessBarSprite();
    warningPopupGameplayStatusText->SetText(UIManager::Instance()->ProcessBarText());
    Setups();
}

void WarningPopupBaseController::Setups() {
    const GameplayManager& level = *GameplayManager::Instance();
    const ConfigsManager& configs = ConfigsManager::Instance();
    const MODE_GAMEPLAY warning = level.CurrentWarningPopupType;
    const int times = level.WarningPopupPriceIndex(warning);
    int stored = 0, price = 0;
    if (const auto offer = std::ranges::find(storedOffers, warning, &StoredOffer::warning);
        offer != std::end(storedOffers)) {
        warningPopupReasonText->SetTerm(offer->reason,
                                        {{offer->parameter, std::to_string(configs.Main.*offer->amount)}});
        stored = APIManager::GetBoost(offer->booster);
        price = (configs.*offer->price)(times);
    } else {
        if (const LevelCondition* failed = LevelCondition::Of(warning))
            warningPopupReasonText->SetTerm(failed->continueReason);
        price = configs.GemsToContinue(times);
    }

    txtNumBoost->SetText(std::to_string(stored));
    iconNumber->SetActive(stored > 0);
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
    if (GameplayManager::Instance()->OnWarningPopupButtonPressed_Deal())
        Close();
    else
        UIUtils::VisitShopNotice();
}
