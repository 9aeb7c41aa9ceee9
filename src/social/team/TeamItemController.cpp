/*
 * Fills a list row with a team's rank, badge and numbers, and passes presses to the callback given
 * to `Init`, which must therefore run before the row can be pressed.
 */
#include "social/team/TeamItemController.h"

#include "social/profile/SocialResouces.h"
#include "social/team/SocialManager.h"
#include "social/team/TeamCard.h"

ENGINE_COMPONENT(TeamItemController);

void TeamItemController::Init(const TeamData& team, int rank, std::function<void()> showDetails) {
    callBack = std::move(showDetails);
    medal->Show(rank);
    imgAvatar->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(team.avatar_id);
    txtName->SetText(team.name);
    txtMembers->SetText(TeamCard::MembersOf(team.member));
    txtScores->SetText(std::to_string(team.score));
    // Hidden for a player who is already in a team.
    btnJoin->Owner().SetActive(!SocialManager::Instance()->IsJoinTeam());
}
