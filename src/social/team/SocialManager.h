#pragma once

#include <map>
#include <optional>

#include "framework/core/Singleton.h"
#include "social/team/MemberData.h"
#include "social/team/TeamData.h"

/// Knows the player's team and the people that the screens ask for.
class SocialManager final : public SingletonPersistent<SocialManager> {
public:
    std::optional<TeamData> teamData;  ///< absent when the player is in no team

    /// Asks the backend who these players are, as far as that isn't known. The notice MEMBER_DATA_LOAD says when it is.
    void CheckMemberDataExits(const std::vector<MemberData>& members);
    /// None while that player isn't known.
    const MemberData* Find(int userId) const;

private:
    std::map<int, MemberData> dictMemberDatas;  // by user
};
