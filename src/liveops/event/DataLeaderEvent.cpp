#include "liveops/event/DataLeaderEvent.h"

#include "data/account/DataLoginUtils.h"
#include "social/team/SocialManager.h"

namespace DataLeaderEvent {

std::span<const Board> Boards() {
    using Me = ModelEventScoreMe;
    static constexpr Board boards[]{
        {APIEventManager::GetHighScoreGlobal, &Me::rank_best, &Me::best_score, "event_best_score", "TP"},
        {APIEventManager::GetHighScoreTotalGlobal, &Me::rank_total, &Me::total_score, "event_total_score", "TQ"},
        {APIEventManager::GetHighScoreTeam, &Me::team_rank, &Me::team_score, "event_team_score", "TR", true},
    };
    return boards;
}

std::optional<DataItemEvent> GetRankMe(int indexType, int idRes) {
    const Board& board = Of(indexType);
    const bool hasTeam = board.isOfTeams && SocialManager::Instance()->IsJoinTeam();
    const TeamData* team = hasTeam ? SocialManager::GetMyTeamData() : nullptr;
    const auto own = APIEventManager::dicScoreMe->find(std::to_string(idRes));
    if (own == APIEventManager::dicScoreMe->end() || (board.isOfTeams && !team)) return {};
    return DataItemEvent{.score = own->second.*board.score,
                         .rank = own->second.*board.rank,
                         .fullname = team ? team->name : DataLoginUtils::SyncFullName()};
}

}  // namespace DataLeaderEvent
