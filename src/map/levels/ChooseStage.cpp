#include "map/levels/ChooseStage.h"

#include <memory>

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"
#include "map/levels/OpenLevelGoal.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/progress/LevelWin.h"
#include "social/boards/HighScoreResults.h"

constexpr double Patience = 5;  // seconds

static void Open(const LevelConfigure& stage, NeedsLife needsLife, int bestScore) {
    if (needsLife == NeedsLife::Yes)
        APILevelSupport::OpenLevel(stage, bestScore);
    else
        APILevelSupport::OpenLevelGoal(stage, bestScore);
}

void ChooseStage(const LevelConfigure& stage, NeedsLife needsLife) {
    if (!GameUtils::IsCompletedLevel(stage.RestID, stage.NumLevel, stage.Class)) return Open(stage, needsLife, 0);
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();

    const auto isWaiting = std::make_shared<bool>(true);  // an answer that comes too late opens nothing
    UIUtils::ShowLoadIndicator(Patience, [isWaiting] {
        *isWaiting = false;
        UIUtils::UnexpectErrorNotice();
    });
    const auto isInTime = [isWaiting] {
        if (!std::exchange(*isWaiting, false)) return false;
        UIUtils::HideLoadIndicator();
        return true;
    };
    Ask(
        APIHighScoreGetMe(stage.RestID, stage.Class, stage.NumLevel),
        [=](const APIHighScoreGetMeResult& best) {
            if (isInTime()) Open(stage, needsLife, best.score);
        },
        [=](const APIFailure&) {
            if (isInTime()) UIUtils::UnexpectErrorNotice();
        });
}
