#pragma once

#include "engine/scene/Singleton.h"
#include "social/boards/ScoreBoard.h"

/// What the team mates have earned in the level just played.
class HighScoreTeamManager final : public Singleton<HighScoreTeamManager> {
public:
    void OnCreate() override;

private:
    Child<ScoreBoard> scrollScore{this, "scrollScore"};
};
