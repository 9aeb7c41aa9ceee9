/*
 * Finds the player's row among others by user id, sorts players by score and merges a fresh score
 * into a list.
 */
#include "social/boards/Ranking.h"

#include <algorithm>

#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"

Ranking::Ranking(std::vector<MemberData> inOrder) : players(std::move(inOrder)) {
    const auto own = std::ranges::find(players, DataLoginUtils::SyncUserId(), &MemberData::id);
    // When the player is missing, find gives the end, so place equals the size: 3 in a list of
    // three.
    place = static_cast<int>(own - players.begin());
    me = own == players.end() ? MemberData{.id = DataLoginUtils::SyncUserId()} : *own;
}

Ranking Ranking::ByScore(std::vector<MemberData> players) {
    std::ranges::stable_sort(players, std::greater(), &MemberData::score);
    return Ranking(std::move(players));
}

MemberData CreateMemberData(int score) {
    DataSocial& social = DataManager::GetDataModel().social;
    return {.id = DataLoginUtils::SyncUserId(),
            .name = DataLoginUtils::SyncFullName(),
            .avatar_id = social.avatarId(),
            .avatar_url = social.avatarUrl(),
            .score = score};
}

void MergeOwnScore(std::vector<MemberData>& players, int score, bool mayJoin, Raised raised) {
    const auto own = std::ranges::find(players, DataLoginUtils::SyncUserId(), &MemberData::id);
    if (own == players.end()) {
        if (mayJoin) players.push_back(CreateMemberData(score));
    } else if (own->score < score) {
        own->score = score;
        // The list [own, A, B] becomes [A, B, own]. As ByScore sorts stably, the player then comes
        // behind those with an equal score.
        if (raised == Raised::GoesLast) std::rotate(own, own + 1, players.end());
    }
}
