#pragma once

#include <optional>
#include <span>

#include "backend/event/APIEventManager.h"

/// The boards of the weekly event, each of which is kept for every restaurant of the event: 0 for the best run of each
/// player, 1 for all runs together, 2 for those of each team.
namespace DataLeaderEvent {

struct Board {
    void (*page)(int res_id, int page, APIEventManager::OnRows onLoaded, APIEventManager::Action onFail);
    int ModelEventScoreMe::*rank, ModelEventScoreMe::*score;  ///< the player's own
    const char* rewardTitle;
    const char* position;  ///< for analytics
    bool isOfTeams = false;
};
std::span<const Board> Boards();
inline const Board& Of(int indexType) { return Boards()[static_cast<std::size_t>(indexType)]; }

/// The player's place, or that of his team; none while there is none.
std::optional<DataItemEvent> GetRankMe(int indexType, int idRes);

}  // namespace DataLeaderEvent
