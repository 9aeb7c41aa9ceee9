#include "social/boards/Ranking.h"

#include <algorithm>

#include "data/account/DataLoginUtils.h"
#include "engine/base/FirstWhere.h"

Ranking::Ranking(std::vector<MemberData> inOrder) : players(std::move(inOrder)) {
    const auto own = std::ranges::find(players, DataLoginUtils::SyncUserId(), &MemberData::id);
    place = static_cast<int>(own - players.begin());
    me = own == players.end() ? MemberData{.id = DataLoginUtils::SyncUserId()} : *own;
}

Ranking Ranking::ByScore(std::vector<MemberData> players) {
    std::ranges::stable_sort(players, std::greater(), &MemberData::score);
    return Ranking(std::move(players));
}

void MergeOwnScore(std::vector<MemberData>& players, int score, bool mayJoin) {
    const int me = DataLoginUtils::SyncUserId();
    if (MemberData* own = FirstWhere(players, &MemberData::id, me))
        own->score = std::max(own->score, score);
    else if (mayJoin)
        players.push_back({.id = me, .score = score});
}
