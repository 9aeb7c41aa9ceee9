#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "social/team/MemberData.h"

/// A player's place on a board of scores.
class LevelLeaderBoardItem final : public Component {
public:
    /// Nobody whom the backend knows, but somebody to beat in every level.
    static MemberData Chef(int score) { return {.id = -1, .score = score}; }
    static bool IsChef(const MemberData& player) { return player.id == -1; }

    /// `idx` counts from 0. The score -1 stands for none.
    void Init(const MemberData& memberData, int idx);

private:
    Child<Text> txtRank{this, "txtRank"}, txtName{this, "txtName"}, txtScore{this, "txtScore"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<SceneObject> iconrankTop{this, "iconrankTop"}, imgMe{this, "imgMe"};
    Child<SceneObject> loadIndicator{this, "loadIndicator"};  ///< in the place of a face that isn't known yet
    Field<SpritePtr> sprChefAvatar{this, "sprChefAvatar"};
};
