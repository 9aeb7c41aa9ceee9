#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "social/team/MemberData.h"
#include "social/team/RankMedal.h"

/// A friend in a list: face and name, with rank, stars and team where the layout has room for them.
class FriendItemController final : public Component {
public:
    /// `rank` counts from 0.
    void Init(const MemberData& member, int rank = 0);

private:
    void ShowTeam(int teamId);

    Child<RankMedal> medal{this, "medal", Optional};
    Child<Text> txtName{this, "txtName"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<Text> txtStars{this, "txtStars", Optional}, txtTeam{this, "txtTeam", Optional};
    Child<Image> imgTeam{this, "imgTeam", Optional};
};
