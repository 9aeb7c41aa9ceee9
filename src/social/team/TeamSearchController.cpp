/*
 * Searches teams by name and gives the results to a `TeamList`, which fetches the further pages
 * itself. Each search takes a new number, and an answer with an older one is dropped.
 */
#include "social/team/TeamSearchController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "engine/base/Text.h"
#include "engine/ui/Text.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(TeamSearchController);

void TeamSearchController::OnCreate() {
    inputName->Changed.Add(this, &TeamSearchController::OnInput);
    inputName->Submitted.Add(this, [this](const std::string&) {
        // Submitting from the keyboard bypasses the button, so its state is checked here.
        if (btnSearch->interactable) OnClickBtnSearch();
    });
    // Turns the button off until at least three UTF-16 units are typed.
    OnInput("");
}

void TeamSearchController::OnInput(const std::string& text) { btnSearch->interactable = Utf16Length(text) >= 3; }

void TeamSearchController::OnClickBtnSearch() {
    const std::string name = inputName->Get();
    // Keeps the name that was searched for, so later pages match even if the input has changed.
    const auto pages = [name](int page) { return APITeamSearch(name, page); };
    const auto take = [this, pages, search = ++searches](const TeamList::Teams& found) {
        if (search != searches) return;
        if (found.empty()) return SocialTips::Tell(*btnSearch, "no_teams_found");
        empty->SetActive(false);
        scrollTeams->Show(found, pages);
    };
    const auto fail = [this, take](const APIFailure& failure) {
        // A refusal is told as no teams found, and earlier results stay.
        if (failure.IsRefused()) return take({});
        SocialTips::Tell(*scrollTeams, SocialTips::UNEXPECTED_ERROR);
    };
    AskAndWait(this, {.atMost = 3, .at = scrollTeams->Owner().Position()}, pages(0), take, fail);
}

void TeamSearchController::OnClickBtnClose() {
    poolUI = false;
    UIPopWindows::OnClickBtnClose();
}
