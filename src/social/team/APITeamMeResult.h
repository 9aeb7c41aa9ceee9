#pragma once

#include "backend/client/APIText.h"
#include "social/team/MemberData.h"
#include "social/team/TeamData.h"

/// A team with its members; either may be missing.
struct APITeamMeResult {
    APIText<TeamData> team_info;
    APIText<std::vector<MemberData>> mem;

    void Fields(auto& f) { f("team_info", team_info)("mem", mem); }
};
