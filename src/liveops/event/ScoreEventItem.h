#pragma once

#include "backend/event/EventRecords.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "social/team/RankMedal.h"

/// A place on a board of the weekly event.
class ScoreEventItem final : public Component {
public:
    /// `isMyTeam`: it is the player's own, or that of his team.
    void InitData(const DataItemEvent& dataItem, bool isTeam, bool isMyTeam);
    /// In place of the own team, for who has none.
    void RequestJoinTeam();

private:
    Child<RankMedal> medal{this, "medal"};
    Child<Text> txtName{this, "txtName"}, txtScore{this, "txtScore"};
    Child<Image> imgAvatar{this, "imgAvatar"};
    Child<SceneObject> avatar{this, "avatar"};
};
