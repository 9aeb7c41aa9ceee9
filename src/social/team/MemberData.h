#pragma once

#include <string>

/// A player, as the backend tells it.
struct MemberData {
    int id = 0;
    std::string name{};
    int star = 0;
    int avatar_id = 0;  ///< negative: the picture at `avatar_url`
    std::string avatar_url{};
    int leader = 0;
    int boost_point = 0, heart_point = 0;  ///< what the player gave to team mates
    int score = 0;
    int team_id = 0;
    std::string username{};
    int rank = 0;

    void Fields(auto& f) {
        f("id", id)("name", name)("star", star)("avatar_id", avatar_id)("avatar_url", avatar_url)("leader", leader);
        f("boost_point", boost_point)("heart_point", heart_point)("score", score)("team_id", team_id);
        f("username", username)("rank", rank);
    }
};
