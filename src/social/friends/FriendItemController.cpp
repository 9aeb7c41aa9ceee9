/*
 * Fills one friend row and leaves out the parts its layout lacks. A layout with `txtTeam` needs
 * `imgTeam` too, since `ShowTeam` uses both.
 */
#include "social/friends/FriendItemController.h"

#include "social/profile/PlayerFace.h"
#include "social/profile/SocialResouces.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(FriendItemController);

void FriendItemController::Init(const MemberData& member, int rank) {
    if (medal) medal->Show(rank);
    txtName->SetText(member.name);
    if (txtStars) txtStars->SetText(std::to_string(member.star));
    if (txtTeam) ShowTeam(member.team_id);
    PlayerFace::On(*imgAvatar).Show(member);
}

void FriendItemController::ShowTeam(int teamId) {
    // Null stands for two cases: id 0 is no team, any other id is a team whose data hasn't come,
    // shown as loading until `Init` runs again.
    const TeamData* team = teamId == 0 ? nullptr : SocialManager::Instance()->GetTeamData(teamId);
    imgTeam->Owner().SetActive(team);
    if (team) {
        txtTeam->SetText(team->name);
        imgTeam->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(team->avatar_id);
    } else {
        txtTeam->SetText(teamId == 0 ? Terms::Translate("Social/no_team") : "Loading...");
    }
}
