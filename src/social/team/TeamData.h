/*
 * Holds the plain record of a team that the social windows pass around, with the names under which
 * its values are read and written.
 */
#pragma once

#include <string>

// The edit request sends the type as a number, OPEN as 0 and CLOSED as 1, so the order matters.
enum class TEAM_TYPE { OPEN, CLOSED };

/// A team, as the backend tells it.
struct TeamData {
    int id = 0;
    std::string name;
    int avatar_id = 0;
    std::string avatar_url;
    TEAM_TYPE type = TEAM_TYPE::OPEN;
    std::string description;
    int member = 0, request = 0, score = 0;
    int owner_id = 0;
    std::string owner_name;
    int owner_avatar_id = 0;
    std::string owner_avatar_url;
    int total_help_boost = 0, total_help_heart = 0;
    // With -1 as the default, a fresh `TeamData` counts as being in no team.
    int join_status = -1;  ///< 0: the player's own team, 1: the player asks to join it
    int require_star = 0;

    // Whatever `f` returns must be callable again, since the calls are chained.
    void Fields(auto& f) {
        f("id", id)("name", name)("avatar_id", avatar_id)("avatar_url", avatar_url)("type", type);
        f("description", description)("member", member)("request", request)("score", score);
        f("owner_id", owner_id)("owner_name", owner_name);
        f("owner_avatar_id", owner_avatar_id)("owner_avatar_url", owner_avatar_url);
        f("total_help_boost", total_help_boost)("total_help_heart", total_help_heart);
        f("join_status", join_status)("require_star", require_star);
    }
};
