/*
 * Checks in turn the team's name, the connection, the player's name and the gems, and only then
 * asks the backend to found the team. The price is noted as owed before asking and is not taken
 * here; it is settled when the team is loaded. Both outcomes reload the team first.
 */
#include "social/team/CreateTeamController.h"

#include "backend/client/APIOperations.h"
#include "framework/rules/Payment.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "social/team/ChangeTeam.h"
#include "social/team/FoundingPrice.h"
#include "social/team/PlayerName.h"
#include "social/window/BtnSocialController.h"
#include "social/window/SocialTips.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(CreateTeamController);

void CreateTeamController::Init(const std::any& data) {
    const auto* begun = std::any_cast<TeamDraft>(&data);
    form->Show(begun ? *begun : std::make_shared<TeamData>());
    txtCost->SetText(std::to_string(FoundingPrice::Gems()));
}

void CreateTeamController::OnClickBtnCreate() {
    if (!form->HasGoodName(btnCreate)) return;
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    if (!PlayerName::IsOwn()) {
        // The draft goes along, so that the form comes back as it was after the visit to the
        // profile.
        return SocialTips::Refuse(btnCreate, "Social/TipText_need_change_user_name",
                                  [this] { PlayerName::Change(StepAside(*this, form->Draft())); });
    }
    if (!GameUtils::CanPay({.gems = FoundingPrice::Gems()})) return UIUtils::VisitShopNotice();

    const auto isThere = [tab = Ref(this)] { return tab && IsOpen(*tab); };
    // The window leaves this tab as soon as the team comes.
    const auto founded = [tab = Ref(this), isThere] {
        if (!isThere()) return;
        StepAside(*tab);
        BtnSocialController::OnClickBtnSocial();  // which asks for the team again
    };
    // The team may be there all the same: this answer got lost, or that to an earlier attempt.
    const auto failed = [tab = Ref(this), isThere, wasOwed = FoundingPrice::IsOwed()](const APIFailure& failure) {
        if (failure.IsRefused() && !wasOwed) FoundingPrice::Waive();
        ReloadTeam(isThere, [=] {
            if (isThere()) tab->OnFailed(failure);
        });
    };
    // Must come before the question: if the game ends while waiting, the note is already stored.
    FoundingPrice::Owe();
    const TeamData& team = *form->Draft();
    ChangeTeam(
        APICreateTeam(team.name, static_cast<int>(team.type), team.description, team.avatar_id, team.require_star),
        isThere, founded, failed);
}

void CreateTeamController::OnFailed(const APIFailure& failure) {
    if (!failure.IsRefused()) return SocialTips::Tell(*btnCreate, SocialTips::UNEXPECTED_ERROR);
    UIUtils::ShowMsgBox({.message = failure.Message(), .yesText = "OK"});
}
