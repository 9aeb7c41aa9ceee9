/*
 * Shows the team's members, loading them when the tab is opened and isLoaded is false. What is
 * known of the team appears at once, and the list follows with the answer. Messages and profile
 * changes reset isLoaded, so that the members are asked for anew.
 */
#include "social/team/MyTeamController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "backend/socket/MessageData.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "social/profile/SocialResouces.h"
#include "social/team/SocialManager.h"
#include "social/team/TeamCard.h"
#include "social/window/StepAside.h"

ENGINE_COMPONENT(MyTeamController);

void MyTeamController::OnCreate() {
    EventManager::onUserChangeProfile->Add(this, &MyTeamController::ResetData);
    EventManager::onNewMsgRecieveEvent->Add(this, [this](const MessageData& message) {
        const MESSAGE_TYPE kind = message.request_type;
        // Only marks the list as stale; the next Init asks for it.
        if (kind == MESSAGE_TYPE::MEMBER_JOIN || kind == MESSAGE_TYPE::MEMBER_LEFT) isLoaded = false;
    });
}

void MyTeamController::Init(const std::any&) {
    const TeamData* mine = SocialManager::GetMyTeamData();
    if (isLoaded || !mine) return;
    Show(*mine, {});
    noInternetMsg->SetActive(!GameUtils::HasInternet());
    if (noInternetMsg->IsActive()) return;
    // The team is copied because the one behind the pointer may be replaced before the answer
    // comes.
    const auto take = [this, team = *mine](const APITeamMeResult& found) {
        const TeamData* now = SocialManager::GetMyTeamData();
        // Whoever asked for team 12 and is in team 15 by now must not see the members of 12. As
        // isLoaded stays false, the next Init asks again.
        if (!found.mem.record || !now || now->id != team.id) return;
        isLoaded = true;
        Show(found.team_info.record.value_or(team), *found.mem.record);
    };
    const auto tell = [this](const APIFailure& failure) { noInternetMsg->SetActive(!failure.IsRefused()); };
    AskAndWait(this, {.atMost = 3, .at = scrollMember->Owner().Position()}, APITeamGetInfo(mine->id), take, tell);
}

void MyTeamController::Show(const TeamData& team, const std::vector<MemberData>& members) {
    // Until the members are there, the team's own count stands in for the length of the list.
    txtMembers->SetText(TeamCard::MembersOf(members.empty() ? team.member : static_cast<int>(members.size())));
    scrollMember->Show(members, team.owner_id);
}

void MyTeamController::ResetData() {
    isLoaded = false;
    Show(TeamData(), {});
    // A tab that is not awake waits for its next Init.
    if (IsAwake() && SocialManager::Instance()->IsJoinTeam()) Init({});
}

void MyTeamController::OnClickBtnAbout() {
    const auto comeBack = StepAside(*this);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UITeamAbout, {.onHideCallBack = comeBack});
}
