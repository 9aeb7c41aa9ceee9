#pragma once

#include <optional>
#include <vector>

#include "social/team/MemberData.h"

/// The player's own best score in a stage of a level; 0 without one.
struct APIHighScoreGetMeResult {
    int score = 0;

    void Fields(auto& f) { f("score", score); }
};

/// The best of all players there, and the player's own place among them.
struct APIHighScoreGlobalResult {
    std::optional<MemberData> myRank;
    std::vector<MemberData> globalRank;

    void Fields(auto& f) { f("me", myRank)("global", globalRank); }
};
