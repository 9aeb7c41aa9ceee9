/*
 * Fills one row of a score board from a player's data. The player and the Chef are drawn at once;
 * others need SocialManager to know them, and until then show dots and the indicator. Init can run
 * again on the same row, so each part is switched both on and off.
 */
#include "social/boards/LevelLeaderBoardItem.h"

#include "data/account/DataLoginUtils.h"
#include "social/profile/PlayerFace.h"
#include "social/team/SocialManager.h"

ENGINE_COMPONENT(LevelLeaderBoardItem);

void LevelLeaderBoardItem::Init(const MemberData& memberData, int idx) {
    const bool hasScore = memberData.score != -1;
    txtScore->SetText(hasScore ? std::to_string(memberData.score) : "N/A");
    txtRank->SetText(hasScore ? std::to_string(idx + 1) : "N/A");
    iconrankTop->SetActive(idx == 0);
    const bool isMe = memberData.id == DataLoginUtils::SyncUserId(), isChef = IsChef(memberData);
    imgMe->SetActive(isMe);

    // Others are a name and a face as soon as the backend has told who they are.
    const MemberData* known = isMe || isChef ? nullptr : SocialManager::Instance()->GetUserData(memberData.id);
    const bool isKnown = isMe || isChef || known;
    txtName->SetText(isMe ? DataLoginUtils::SyncFullName() : isChef ? "Chef" : known ? known->name : "...");
    imgAvatar->Owner().SetActive(isKnown);
    loadIndicator->SetActive(!isKnown);
    PlayerFace& face = PlayerFace::On(*imgAvatar);
    if (isMe)
        face.ShowMe();
    else if (isChef)
        face.Show(*sprChefAvatar);
    else if (known)
        face.Show(*known);
}
