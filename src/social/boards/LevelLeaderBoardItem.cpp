#include "social/boards/LevelLeaderBoardItem.h"

#include "content/pictures/SocialResouces.h"
#include "data/account/DataLoginUtils.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(LevelLeaderBoardItem);

void LevelLeaderBoardItem::Init(const MemberData& memberData, int idx) {
    id = memberData.id;
    const bool hasScore = memberData.score != -1;
    txtScore->SetText(hasScore ? std::to_string(memberData.score) : "N/A");
    txtRank->SetText(hasScore ? std::to_string(idx + 1) : "N/A");
    iconrankTop->SetActive(idx == 0);
    const bool isMe = id == DataLoginUtils::SyncUserId(), isChef = IsChef(memberData);
    imgMe->SetActive(isMe);

    // Others are a name and a face as soon as the backend has told who they are.
    const MemberData* known = isMe || isChef ? nullptr : SocialManager::Instance()->Find(id);
    const bool isKnown = isMe || isChef || known;
    txtName->SetText(isMe ? DataLoginUtils::SyncFullName() : isChef ? "Chef" : known ? known->name : "...");
    imgAvatar->Owner().SetActive(isKnown);
    loadIndicator->SetActive(!isKnown);
    const auto show = [row = Ref(this), shown = id](const SpritePtr& avatar) {
        if (row && row->id == shown) row->imgAvatar->sprite = avatar;
    };
    if (isMe)
        SocialResouces::Instance()->GetMyProfileAvatar(show);
    else if (isChef)
        show(*sprChefAvatar);
    else if (known)
        SocialResouces::Instance()->GetMemberAvatar(*known, show);
}
