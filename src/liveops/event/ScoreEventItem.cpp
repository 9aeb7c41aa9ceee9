#include "liveops/event/ScoreEventItem.h"

#include "content/pictures/SocialResouces.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(ScoreEventItem);

void ScoreEventItem::InitData(const DataItemEvent& dataItem, bool isTeam, bool isMyTeam) {
    medal->Show(dataItem.rank - 1);
    txtName->SetText(dataItem.fullname.empty() ? dataItem.name : dataItem.fullname);
    txtScore->SetText(std::to_string(dataItem.score));
    avatar->SetActive(true);

    const auto show = [row = Ref(this), asked = ++shown](const SpritePtr& picture) {
        if (row && row->shown == asked) row->imgAvatar->sprite = picture;
    };
    SocialResouces& pictures = *SocialResouces::Instance();
    if (isTeam)
        show(isMyTeam ? pictures.GetCurrentTeamAvatar() : pictures.GetTeamAvatarSprite(dataItem.avatar_id));
    else if (isMyTeam)
        pictures.GetMyProfileAvatar(show);
    else
        pictures.GetMemberAvatar(
            {.id = dataItem.user_id, .avatar_id = dataItem.avatar_id, .avatar_url = dataItem.avatar_url}, show);
}

void ScoreEventItem::RequestJoinTeam() {
    ++shown;
    txtName->SetTerm("Event/Request_Join_Team", {}, false);
    medal->Show(-1);
    txtScore->SetText("0");
    avatar->SetActive(false);
}
