#pragma once

#include "engine/ui/Image.h"
#include "social/team/MemberData.h"
#include "social/team/RankMedal.h"

/// A member of a team in its list.
class MemberItemController final : public Component {
public:
    /// `rank` counts from 0.
    void Init(const MemberData& member, int rank, bool leader);

private:
    Child<RankMedal> medal{this, "medal"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<Text> txtName{this, "txtName"}, txtHelpPoints{this, "txtHelpPoints"}, txtStars{this, "txtStars"};
    Child<SceneObject> imgLeader{this, "imgLeader"}, imgMe{this, "imgMe"};
};
