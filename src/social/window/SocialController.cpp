/*
 * Switches between the tabs of the social window and keeps its header and buttons in step with the
 * player's membership. Button clicks, the opening of the window and a team just joined all end in
 * OnClickBtnSocial, which shows the wanted tab and hides the others. A change of team data arrives
 * as an event and first makes the tabs drop what they hold.
 */
#include "social/window/SocialController.h"

#include <algorithm>

#include "content/audio/AudioManager.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "social/team/SocialManager.h"
#include "social/window/StepAside.h"
#include "store/push/OneSignalController.h"

ENGINE_COMPONENT(SocialController);

/// What the analytics call the tabs, in the order of SOCIAL_TAB.
static constexpr const char* positions[]{"TH", "TL", "TM", "TO", "TN", "TK"};

void SocialController::OnCreate() {
    Singleton::OnCreate();
    for (const auto& button : socialButtons)
        button->btnComponent->Clicked.Add(this, [this, tab = button->tab.Get()] { OnClickBtnSocial(tab); });
    EventManager::onTeamDataEvent->Add(this, [this](const TeamData*, const TeamData*) { OnTeamData(); });
}

void SocialController::OnTeamData() {
    for (const auto& tab : listSocialTab) tab->ResetData();
    ShowMembership();
    const TeamData* team = SocialManager::GetMyTeamData();
    OneSignalController::SendTag("TEAM_ID", team ? std::to_string(team->id) : "");
    // Only a player on the tabs for creating or joining is moved, as those are for players without
    // a team; one on the friends tab stays there. The tabs were reset above, so the chat starts
    // afresh.
    if (IsLookingForTeam() && SocialManager::Instance()->IsJoinTeam()) OnClickBtnSocial(SOCIAL_TAB::CHAT);
}

bool SocialController::IsLookingForTeam() const {
    return std::ranges::any_of(listSocialTab, [](const auto& each) {
        return IsOpen(*each) && (each->tab == SOCIAL_TAB::CREATE_TEAM || each->tab == SOCIAL_TAB::JOIN_TEAM);
    });
}

void SocialController::OnShow() {
    UIPopWindows::OnShow();
    ShowMembership();
    if (const auto* wanted = Args<SocialTabData>()) return OnClickBtnSocial(wanted->tab, wanted->data);
    OnClickBtnSocial(SocialManager::Instance()->IsJoinTeam() ? SOCIAL_TAB::CHAT : SOCIAL_TAB::CREATE_TEAM);
}

void SocialController::ShowMembership() {
    const SocialManager& social = *SocialManager::Instance();
    const bool isMember = social.IsJoinTeam();
    for (SceneObject* only : {objJoined.Get(), btnChat.Get(), btnMyTeam.Get()}) only->SetActive(isMember);
    for (SceneObject* only : {imgNotJoin.Get(), btnCreateTeam.Get(), btnJoinTeam.Get()}) only->SetActive(!isMember);
    // Without a team there is no name to show: Team() is read only past this point.
    if (!isMember) return;
    imgAvatar->sprite = social.GetMyTeamAvatar();
    txtTeamName->SetText(social.Team()->name);
}

void SocialController::OnClickBtnSocial(SOCIAL_TAB tab, const std::any& data) {
    AudioManager::PlaySoundBtn();
    const auto index = static_cast<std::size_t>(tab);
    GameAnalyticManager::TrackPosition(index < std::size(positions) ? positions[index] : "");
    for (const auto& button : socialButtons) button->SetChosen(button->tab == tab);
    // Visibility is settled for all tabs before Init runs, so that Init finds its own tab switched
    // on and the previous one off.
    for (const auto& each : listSocialTab) each->Owner().SetActive(each->tab == tab);
    for (const auto& each : listSocialTab)
        if (each->tab == tab) each->Init(data);
}
