/*
 * Fills one row with a record's medal, name, score and face, or turns it into an invitation to
 * join a team. Both ways write to the same children, and filling in a record switches the avatar
 * on again, so a row can pass from one state to the other.
 */
#include "liveops/event/ScoreEventItem.h"

#include "social/profile/PlayerFace.h"
#include "social/profile/SocialResouces.h"
#include "social/team/MemberData.h"

ENGINE_COMPONENT(ScoreEventItem);

void ScoreEventItem::InitData(const DataItemEvent& dataItem, bool isTeam, bool isMyTeam) {
    medal->Show(PlaceOf(dataItem.rank));
    txtName->SetText(dataItem.fullname.empty() ? dataItem.name : dataItem.fullname);
    txtScore->SetText(std::to_string(dataItem.score));
    avatar->SetActive(true);

    PlayerFace& face = PlayerFace::On(*imgAvatar);
    const SocialResouces& pictures = *SocialResouces::Instance();
    // For the own team or the player himself the record's avatar fields are not used.
    if (isTeam)
        face.Show(isMyTeam ? pictures.GetCurrentTeamAvatar() : pictures.GetTeamAvatarSprite(dataItem.avatar_id));
    else if (isMyTeam)
        face.ShowMe();
    else
        face.Show({.id = dataItem.user_id, .avatar_id = dataItem.avatar_id, .avatar_url = dataItem.avatar_url});
}

void ScoreEventItem::RequestJoinTeam() {
    txtName->SetTerm("Event/Request_Join_Team");
    medal->Show(-1);
    txtScore->SetText("0");
    avatar->SetActive(false);
}
