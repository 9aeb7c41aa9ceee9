#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/base/Ref.h"
#include "social/boards/HighScoreResults.h"

/// Asks the backend for the scores in a stage of a level. Who asks hears of it once, with nothing when there is no good
/// answer, and not at all when it is gone by then.
namespace LeaderBoardManager {

template <class Reply>
using OnLoaded = std::function<void(const std::optional<Reply>&)>;
using OnPlayers = OnLoaded<std::vector<MemberData>>;

void GetFriendLeaderBoard(const Ref<Referable>& asker, OnPlayers onLoaded, int resId, int levelId, int lvlStage);
/// Of the level that is played, or was played last.
void GetTeamLeaderBoard(const Ref<Referable>& asker, OnPlayers onLoaded);
void GetGlobalLeaderBoard(const Ref<Referable>& asker, OnLoaded<APIHighScoreGlobalResult> onLoaded, int resId,
                          int levelId, int lvlStage);

}  // namespace LeaderBoardManager
