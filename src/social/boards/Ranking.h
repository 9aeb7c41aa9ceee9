#pragma once

#include <vector>

#include "social/team/MemberData.h"

/// Players in the order of a board, and where among them the player is.
struct Ranking {
    std::vector<MemberData> players;
    MemberData me;
    int place = 0;  ///< from 0; behind the last one when the player isn't among them

    Ranking() : Ranking(std::vector<MemberData>()) {}
    explicit Ranking(std::vector<MemberData> inOrder);

    /// The highest score first; of equal ones the one that came first.
    static Ranking ByScore(std::vector<MemberData> players);
};

/// The player as others see him, with a score.
MemberData CreateMemberData(int score);

/// Where a player whose score was raised stands among those who have the same: as before, or last.
enum class Raised { Stays, GoesLast };

/// The server may not have heard yet what the level just played has brought: the player's row gets at least that score.
/// Without a row the player gets one, last of all, if `mayJoin`.
void MergeOwnScore(std::vector<MemberData>& players, int score, bool mayJoin, Raised raised = Raised::Stays);
