/*
 * Fills one row of a team's list from the member's data, and marks the player's own row and the
 * leader's.
 */
#include "social/team/MemberItemController.h"

#include "data/account/DataLoginUtils.h"
#include "social/profile/PlayerFace.h"

ENGINE_COMPONENT(MemberItemController);

void MemberItemController::Init(const MemberData& member, int rank, bool leader) {
    medal->Show(rank);
    txtName->SetText(member.name);
    // Widened to 64 bits before adding, as two large int values could overflow.
    txtHelpPoints->SetText(std::to_string(std::int64_t{member.boost_point} + member.heart_point));
    txtStars->SetText(std::to_string(member.star));
    imgMe->SetActive(member.id == DataLoginUtils::SyncUserId());
    imgLeader->SetActive(leader);
    const float height = leader ? 20.0f : 5.0f;  // the mark stands below the name
    txtName->Owner().SetAnchoredPosition({txtName->Owner().AnchoredPosition().x, height});
    PlayerFace::On(*imgAvatar).Show(member);
}
