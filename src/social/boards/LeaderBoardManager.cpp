/*
 * Turns each request for scores into a question for the backend and passes the reply on as an
 * optional. All three functions go through Load, which makes a failure look like an empty answer.
 */
#include "social/boards/LeaderBoardManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "data/level/LevelState.h"

namespace LeaderBoardManager {

template <class Reply>
static void Load(const Ref<Referable>& asker, const APIQuestion<Reply>& question, const OnLoaded<Reply>& onLoaded) {
    Ask(asker, question, onLoaded, [onLoaded](const APIFailure&) { onLoaded({}); });
}

void GetFriendLeaderBoard(const Ref<Referable>& asker, OnPlayers onLoaded, int resId, int levelId, int lvlStage) {
    // The stage goes before the level here, but after it in APIHighScoreGlobal. All are ints, so a
    // swap would still compile.
    Load(asker, APIHighScoreGetFriend(resId, lvlStage, levelId), onLoaded);
}

void GetTeamLeaderBoard(const Ref<Referable>& asker, OnPlayers onLoaded) {
    const LevelState& level = *levelState;
    Load(asker, APIHighScoreGetTeam(level.CurrentRestaurant, level.CurrentClass, level.CurrentLevel), onLoaded);
}

void GetGlobalLeaderBoard(const Ref<Referable>& asker, OnLoaded<APIHighScoreGlobalResult> onLoaded, int resId,
                          int levelId, int lvlStage) {
    Load(asker, APIHighScoreGlobal(resId, levelId, lvlStage), onLoaded);
}

}  // namespace LeaderBoardManager
