#pragma once

#include <span>

#include "backend/event/APIEventManager.h"

/// The boards of the weekly event, each of which is kept for every restaurant of the event: 0 for the best run of each
/// player, 1 for all runs together, 2 for those of each team. Nothing comes of any other number.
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

/// A page of a board, counted from 0.
void GetDataItem(int indexType, int idRes, int page, const APIEventManager::OnRows& onloaded,
                 const APIEventManager::Action& onFail);
/// The player's place, or that of his team, at once. It fails for who has no team; neither is called while there is no
/// place.
void GetRankMe(int indexType, int idRes, const std::function<void(const DataItemEvent&)>& onloaded,
               const APIEventManager::Action& onFail);
/// What its ranks get, see `APIEventManager::listEventReward`.
void GetDataReward(int indexType, int idRes, const APIEventManager::Action& onloaded,
                   const APIEventManager::Action& onFail);

}  // namespace DataLeaderEvent
