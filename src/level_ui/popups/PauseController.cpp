/*
 * Runs the pause popup and carries its picks over a visit to the booster shop. The cards
 * themselves hold the picks; Picks collects them, and OnClickBtnClose hands them to the driver
 * when the level goes on. If a booster has run out, OnPressed_Boost stores them in `savedPicks`,
 * and the next UpdateUI puts them back.
 */
#include "level_ui/popups/PauseController.h"

#include <algorithm>

#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"

ENGINE_COMPONENT(PauseController);

/// What was picked before the player went to buy another booster, from where this popup opens again.
static Static<std::vector<BOOST_TYPE>> savedPicks;

static constexpr auto IsInForce = &BoostersInPlay::IsInForce;

static bool Has(const std::vector<BOOST_TYPE>& picks, BOOST_TYPE booster) {
    return std::ranges::count(picks, booster) > 0;
}

void PauseController::InitBtnEvents() {
    for (const auto& card : boosters) card->Pressed.Set(this, [this, &card] { OnPressed_Boost(*card); });
}

void PauseController::UpdateUI() {
    GameplayPopupBaseController::UpdateUI();
    // Boosters already in force look picked too, so Picks returns them along with the new ones.
    for (const auto& card : boosters) card->SetPicked(IsInForce(card->type) || Has(savedPicks, card->type));
    // Used once; otherwise a later pause would begin with these old picks.
    savedPicks->clear();
}

std::vector<BOOST_TYPE> PauseController::Picks() const {
    std::vector<BOOST_TYPE> picks;
    for (const auto& card : boosters)
        if (card->IsPicked()) picks.push_back(card->type);
    return picks;
}

void PauseController::OnClickBtnClose() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    Close([picks = Picks()] { GameplayManager::Instance()->OnPausePopupButtonPressed_Resume(picks); });
}

void PauseController::OnCloseImmediately(Action onHideDone) {
    Close([done = std::move(onHideDone)] {
        // The driver resumes before the caller's action runs, and gets no picks even if cards are
        // marked.
        GameplayManager::Instance()->OnPausePopupButtonPressed_Resume();
        if (done) done();
    });
}

void PauseController::OnPressed_Back() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    CloseFor([] { GameplayManager::Instance()->OnPausePopupButtonPressed_Back(); });
}

void PauseController::OnPressed_Boost(BoosterCard& card) {
    // What is in force can't be put back, so the press only clicks.
    if (IsInForce(card.type)) return APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    if (APIManager::GetBoost(card.type) > 0) {
        APIManager::PlaySound(TypeAudio::Sound_Tap_Boost);
        return card.SetPicked(!card.IsPicked());
    }
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    // Collected before the popup closes. With two cards picked and a press on a third that has run
    // out, those two are marked again on return.
    savedPicks = Picks();
    CloseFor([booster = *card.type] {
        GameplayManager::Instance()->OnActivePopup(
            {.type = GAMEPLAY_POPUP_TYPE::BUY_BOOSTER_IN_PAUSE, .boost = booster});
    });
}
