#pragma once

#include "backend/scores/APIHighScoreManager.h"
#include "server/rules/WeeklyEvent.h"

/// The people whom the server plays.
namespace OtherPlayers {

/// Those who are new to the state get an account, and their teams come to be.
void MoveIn(ServerState& state);
/// Who has come so far has reached the goal of the stage, and has a score on its board, always the same.
void PlayStage(ServerState& state, const HighScoreObject& stage);
/// They play all through the week; what is still to come has its time.
void PlayEvent(ServerState& state, const WeeklyEvent::Week& event);

}  // namespace OtherPlayers
