#pragma once

#include "engine/ui/Image.h"
#include "framework/ui/SmallComponents.h"
#include "social/team/TeamData.h"

/// All that is known of a team.
class TeamCard final : public Component {
public:
    void Show(const TeamData& team);

    /// How many there are of those who find room: "12/50".
    static std::string MembersOf(int members);
    /// The term for who may join.
    static const char* TypeOf(const TeamData& team);

private:
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<Text> txtName{this, "txtName"}, txtDes{this, "txtDes"};
    Child<TextDot> txtMembers{this, "txtMembers"}, txtType{this, "txtType"}, txtScores{this, "txtScores"};
    Child<TextDot> txtRequireStars{this, "txtRequireStars"}, txtHelpPoints{this, "txtHelpPoints"};
};
