/*
 * Sends what a level has brought by way of the queue notSent, and fetches the team's board of a
 * stage. HighScoreSend lowers sentHighScore first and raises it once an answer or a failure has
 * come, so a screen can wait for it before it calls GetTeamHighScore.
 */
#include "backend/scores/APIHighScoreManager.h"

#include "backend/client/APIOperations.h"
#include "backend/scores/ScoreQueue.h"
#include "devtools/debug/DebugGo.h"
#include "framework/ui/LoadIndicator.h"
#include "framework/ui/Notices.h"
#include "social/boards/Ranking.h"

/// Only the best of each level.
static void KeepBest(std::vector<HighScoreObject>& waiting, const HighScoreObject& score) {
    const auto same = std::ranges::find_if(waiting, [&](const auto& other) { return other.IsSame(score); });
    // A level that waits with 120 coins stays at 120 when 90 arrive, and goes up to 150 when 150
    // arrive.
    if (same == waiting.end())
        waiting.push_back(score);
    else
        same->coinEarn = std::max(same->coinEarn, score.coinEarn);
}

static constexpr ScoreQueue<HighScoreObject> notSent("HighScore", "HighScoreNotSent", APIHighScoreAddMulti, KeepBest);

void APIHighScoreManager::HighScoreSend(const HighScoreObject& obj, const std::function<void()>& onSuccess) {
    sentHighScore = false;
    const auto done = [onSuccess] {
        sentHighScore = true;
        Korvane::Utilities::SafeCall(onSuccess);
    };
    if (DebugGo::IsInstanced()) return done();  // it wasn't earned
    notSent.Send(obj, APIHighScoreAdd(obj.resId, obj.levelStage, obj.levelId, obj.coinEarn), done);
}

void APIHighScoreManager::SendWaiting() { notSent.SendWaiting(); }

void APIHighScoreManager::GetTeamHighScore(int res_id, int tier, int level, int score,
                                           std::function<void(std::vector<MemberData>)> onLoaded) {
    const auto take = [score, onLoaded = std::move(onLoaded)](std::vector<MemberData> members) {
        UIUtils::HideLoadIndicator();
        // The player's own score goes in before ByScore ranks the members, so that the order
        // counts it.
        MergeOwnScore(members, score, true, Raised::GoesLast);
        onLoaded(Ranking::ByScore(std::move(members)).players);
    };
    Ask(APIHighScoreGetTeam(res_id, tier, level), take, [](const APIFailure& failure) {
        if (!failure.IsRefused()) return;
        UIUtils::HideLoadIndicator();
        UIUtils::UnexpectErrorNotice();
    });
}
