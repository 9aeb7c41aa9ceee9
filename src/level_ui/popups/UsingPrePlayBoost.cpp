/*
 * Lets the player pick a booster ahead of a level. A press flips the pick or, with none in stock,
 * opens the shop; UseInNextLevel later passes a pick to the driver and leaves the card as it is.
 */
#include "level_ui/popups/UsingPrePlayBoost.h"

#include "content/audio/AudioManager.h"
#include "data/stores/DataManagerEvent.h"
#include "data/tables/StoreTables.h"
#include "framework/rules/Unlocks.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/popups/Hint.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(UsingPrePlayBoost);

void UsingPrePlayBoost::OnCreate() {
    card->Pressed.Add(this, &UsingPrePlayBoost::OnPressed);
    // Buying costs gems, so a change of currency is the sign to read the stock again.
    DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { card->Refresh(); });
}

void UsingPrePlayBoost::OnPressed() {
    // The pick is asked for first, so that a picked booster can be put back even with a stock of
    // 0.
    if (isUseBoost() || APIManager::GetBoost(card->type) > 0) return OnSetEventBoost();
    AudioManager::PlaySoundBtn();
    // The shop reads from here what it sells, so this has to be set before it opens.
    GameplayManager::Instance()->CurrentBuyBoosterPopupType = card->type;
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyBooster);
}

void UsingPrePlayBoost::OnSetEventBoost() {
    AudioManager::PlayMusicNormal(TypeAudio::Sound_Tap_Boost);
    card->SetPicked(!card->IsPicked());
    if (!isUseBoost()) return Hint::Hide(&Owner());
    if (const BoosterItemCfg* item = GameUtils::GetBoosterItemCfg(card->type)) Hint::Show(&Owner(), item->des, {}, 4);
}

void UsingPrePlayBoost::UseInNextLevel() const {
    if (isUseBoost()) GameplayManager::Instance()->SetBoostFromMap(card->type);
}

void UsingPrePlayBoost::SetRecommended(BOOST_TYPE booster) {
    recommended->Owner().SetActive(card->type == booster && GameUtils::IsBoostUnlocked(booster));
    recommended->SetBool("pulse", true);
}
