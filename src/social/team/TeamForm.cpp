/*
 * Edits a team draft in place: typing, the type arrows and the star buttons all write straight
 * into the shared `TeamData`, so its holder sees each change without a separate save. `Show` has
 * to supply the draft before any input arrives, because the handlers use it unchecked.
 */
#include "social/team/TeamForm.h"

#include "data/stores/DataManager.h"
#include "engine/base/Text.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "social/profile/SocialResouces.h"
#include "social/team/TeamCard.h"
#include "social/window/SocialTips.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(TeamForm);

void TeamForm::OnCreate() {
    inputName->Changed.Add(this, [this](const std::string& text) { teamData->name = text; });
    inputDes->Changed.Add(this, [this](const std::string& text) { teamData->description = text; });
}

void TeamForm::Show(const TeamDraft& team) {
    // Set before the texts, since changing an input may call the handlers, which write to this
    // draft. The strings are copied for the same reason.
    teamData = team;
    inputName->SetText(std::string(team->name));
    inputDes->SetText(std::string(team->description));
    imgAvatar->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(team->avatar_id);
    ShowType();
    NeedCheckRequireStars();
}

void TeamForm::ShowType() { txtType->SetTerm(TeamCard::TypeOf(*teamData)); }

/// Nobody can ask for more stars than he has.
void TeamForm::NeedCheckRequireStars() {
    txtStars->SetText(std::to_string(teamData->require_star));
    btnMinusStars->interactable = teamData->require_star > 0;
    // With 5 stars, plus is off from a requirement of 5 upwards; minus still works if the
    // requirement is higher than that.
    btnAddStars->interactable = teamData->require_star < DataManager::GetDataModel().currency.TotalStars();
}

// There are two types, so both arrows do the same switch.
void TeamForm::OnClickBtnTeamType() {
    teamData->type = teamData->type == TEAM_TYPE::CLOSED ? TEAM_TYPE::OPEN : TEAM_TYPE::CLOSED;
    ShowType();
}

void TeamForm::ChangeStars(int by) {
    teamData->require_star += by;
    NeedCheckRequireStars();
}

void TeamForm::OnClickBtnAvatar() {
    // The badge window gets the same draft, and the way back carries it too, so a choice made
    // there shows on return.
    const auto comeBack = StepAside(*this, teamData);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UISocialAvatar,
                                               {.args = teamData, .onHideCallBack = comeBack});
}

bool TeamForm::HasGoodName(const Ref<Button>& button) const {
    // Counted in UTF-16 units: "ab" is refused, and a character outside the basic plane counts as
    // two.
    const std::size_t length = Utf16Length(teamData->name);
    if (length >= 3) return true;
    SocialTips::Refuse(
        button, length == 0 ? "Social/TipText_team_create_name_empty" : "Social/TipText_team_create_name_invalid");
    return false;
}
