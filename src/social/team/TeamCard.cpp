/*
 * Fills the widgets of a card from one `TeamData`. The two static helpers turn a member count and
 * a team type into what is displayed, and other team views use them too, so a change there shows
 * in lists and forms as well.
 */
#include "social/team/TeamCard.h"

#include "data/config/GameConfigManager.h"
#include "social/profile/SocialResouces.h"

ENGINE_COMPONENT(TeamCard);

std::string TeamCard::MembersOf(int members) {
    return std::to_string(members) + "/" + std::to_string(GameConfigManager::Instance()->tableSocial.totalMemberInTeam);
}

const char* TeamCard::TypeOf(const TeamData& team) {
    return team.type == TEAM_TYPE::CLOSED ? "Social/TEAM_TYPE_PRIVATE" : "Social/TEAM_TYPE_PUBLIC";
}

void TeamCard::Show(const TeamData& team) {
    imgAvatar->sprite = SocialResouces::Instance()->GetTeamAvatarSprite(team.avatar_id);
    txtName->SetText(team.name);
    txtDes->SetText(team.description);
    txtMembers->txtEnd->SetText(MembersOf(team.member));
    txtType->txtEnd->SetTerm(TypeOf(team));
    txtScores->txtEnd->SetText(std::to_string(team.score));
    txtRequireStars->txtEnd->SetText(std::to_string(team.require_star));
    // Widened before adding, because two large counts can exceed an int: 2000000000 + 1000000000
    // gives 3000000000.
    txtHelpPoints->txtEnd->SetText(std::to_string(std::int64_t{team.total_help_boost} + team.total_help_heart));
    for (TextDot* value :
         {txtMembers.Get(), txtType.Get(), txtScores.Get(), txtRequireStars.Get(), txtHelpPoints.Get()})
        value->UpdateUI();
}
