/*
 * Opens the goal of a chosen stage. A stage not yet completed opens at once with a best score of
 * 0; a completed one opens from the server's answer.
 */
#include "map/levels/ChooseStage.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "framework/ui/Notices.h"
#include "map/levels/OpenLevelGoal.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelWin.h"
#include "social/boards/HighScoreResults.h"

static void Open(const LevelConfigure& stage, NeedsLife needsLife, int bestScore) {
    if (needsLife == NeedsLife::Yes)
        APILevelSupport::OpenLevel(stage, bestScore);
    else
        APILevelSupport::OpenLevelGoal(stage, bestScore);
}

void ChooseStage(const LevelConfigure& stage, NeedsLife needsLife) {
    if (!GameUtils::IsCompletedLevel(stage.RestID, stage.NumLevel, stage.Class)) return Open(stage, needsLife, 0);
    const auto say = [] { UIUtils::UnexpectErrorNotice(); };
    // Empty when no wait could begin, and then nothing is asked. A late failure stays silent, just
    // like a late score.
    const auto isInTime = BeginWaiting({}, say);  // an answer that comes too late opens nothing
    if (!isInTime) return;
    // The answers capture by value, because they come after this function has returned and `stage`
    // is a reference.
    Ask(
        APIHighScoreGetMe(stage.RestID, stage.Class, stage.NumLevel),
        [=](const APIHighScoreGetMeResult& best) {
            if (isInTime()) Open(stage, needsLife, best.score);
        },
        [=](const APIFailure&) {
            if (isInTime()) say();
        });
}
