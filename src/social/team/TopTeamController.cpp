/*
 * Shows one of two team lists and has it filled on request. Each click first switches lists and
 * buttons through Choose, then gives the chosen list the question for page 0, together with the
 * function that makes the question for a given page.
 */
#include "social/team/TopTeamController.h"

#include "backend/client/APIOperations.h"
#include "content/audio/AudioManager.h"
#include "data/account/DataLoginUtils.h"

ENGINE_COMPONENT(TopTeamController);

/// The backend wants no number for the first one.
static std::optional<int> Numbered(int page) { return page == 0 ? std::nullopt : std::optional(page); }

static APIQuestion<TeamList::Teams> Global(int page) { return APITeamTopGlobal(Numbered(page)); }
static APIQuestion<TeamList::Teams> OfCountry(int page) {
    return APITeamTopCountry(Numbered(page), DataLoginUtils::PlayerCountry());
}

void TopTeamController::Choose(bool isGlobal) {
    AudioManager::PlaySoundBtn();
    // Set on the world's choice too: Init goes through the world button, so the country button has
    // its label from the start.
    txtCountry->SetText(DataLoginUtils::PlayerCountry());
    topGlobal->Owner().SetActive(isGlobal);
    globalChosen->SetActive(isGlobal);
    topCountry->Owner().SetActive(!isGlobal);
    countryChosen->SetActive(!isGlobal);
    // The chosen one has nothing more to do, and isn't grey for that.
    btnGlobal->SetEnabled(!isGlobal);
    btnCountry->SetEnabled(isGlobal);
}

void TopTeamController::OnClickBtnGlobal() {
    Choose(true);
    topGlobal->LoadOnce(Global(0), Global);
}

void TopTeamController::OnClickBtnCountry() {
    Choose(false);
    topCountry->LoadOnce(OfCountry(0), OfCountry);
}
