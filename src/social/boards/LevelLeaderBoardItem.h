#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "social/team/MemberData.h"

/// A player's place on a board of scores.
class LevelLeaderBoardItem final : public Component {
public:
    /// `idx` counts from 0. The score -1 stands for none.
    void Init(const MemberData& memberData, int idx);

private:
    Child<Text> txtRank{this, "txtRank"}, txtName{this, "txtName"}, txtScore{this, "txtScore"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<SceneObject> iconrankTop{this, "iconrankTop"}, imgMe{this, "imgMe"};

    int id = 0;
};
