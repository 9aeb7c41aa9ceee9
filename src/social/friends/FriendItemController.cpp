#include "social/friends/FriendItemController.h"

#include "content/pictures/SocialResouces.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(FriendItemController);

void FriendItemController::Init(const MemberData& member, int rank) {
    id = member.id;
    if (medal) medal->Show(rank);
    txtName->SetText(member.name);
    if (txtStars) txtStars->SetText(std::to_string(member.star));
    if (txtTeam) ShowTeam(member.team_id);
    SocialResouces::Instance()->GetMemberAvatar(member, [row = Ref(this), shown = id](const SpritePtr& avatar) {
        if (row && row->id == shown) row->imgAvatar->sprite = avatar;
    });
}

void FriendItemController::ShowTeam(int teamId) {
    const TeamData* team = teamId == 0 ? nullptr : SocialManager::Instance()->FindTeam(teamId);
    imgTeam->Owner().SetActive(team);
    if (team) {
        txtTeam->SetText(team->name);
        imgTeam->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(team->avatar_id);
    } else {
        txtTeam->SetText(teamId == 0 ? Terms::Translate("Social/no_team") : "Loading...");
    }
}
