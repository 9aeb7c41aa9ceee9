/*
 * Turns a board number into the matching backend request, score fields and titles, so that callers
 * treat all boards alike. Pages and rewards are fetched from the backend, while the player's own
 * place is read from scores already held in dicScoreMe.
 */
#include "liveops/event/DataLeaderEvent.h"

#include "data/account/DataLoginUtils.h"
#include "social/team/SocialManager.h"

namespace DataLeaderEvent {

using namespace APIEventManager;

std::span<const Board> Boards() {
    using Me = ModelEventScoreMe;
    // The position in this array is the board number. The array is static because the returned
    // span only points to it.
    static constexpr Board boards[]{
        {GetHighScoreGlobal, &Me::rank_best, &Me::best_score, "event_best_score", "TP"},
        {GetHighScoreTotalGlobal, &Me::rank_total, &Me::total_score, "event_total_score", "TQ"},
        {GetHighScoreTeam, &Me::team_rank, &Me::team_score, "event_team_score", "TR", true},
    };
    return boards;
}

// Of doesn't check its index, so the functions below ask this first.
static bool IsBoard(int indexType) { return indexType >= 0 && indexType < std::ssize(Boards()); }

void GetDataItem(int indexType, int idRes, int page, const OnRows& onloaded, const Action& onFail) {
    if (IsBoard(indexType)) Of(indexType).page(idRes, page, onloaded, onFail);
}

void GetRankMe(int indexType, int idRes, const std::function<void(const DataItemEvent&)>& onloaded,
               const Action& onFail) {
    if (!IsBoard(indexType)) return;
    const Board& board = Of(indexType);
    // Asked before the scores are looked up, so that a player without a team gets onFail even if
    // there is no score either.
    if (board.isOfTeams && !SocialManager::Instance()->IsJoinTeam()) return onFail();
    const auto own = dicScoreMe->find(std::to_string(idRes));
    if (own == dicScoreMe->end()) return;
    // The member pointers pick the fields: board 1 reads total_score and rank_total from the same
    // record.
    onloaded({.score = own->second.*board.score,
              .rank = own->second.*board.rank,
              .fullname = board.isOfTeams ? SocialManager::GetMyTeamData()->name : DataLoginUtils::SyncFullName()});
}

void GetDataReward(int indexType, int idRes, const Action& onloaded, const Action& onFail) {
    if (IsBoard(indexType)) GetRewardEvent(indexType, idRes, onloaded, onFail);
}

}  // namespace DataLeaderEvent
