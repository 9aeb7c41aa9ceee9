#pragma once

#include <optional>

#include "framework/core/Singleton.h"
#include "social/team/TeamData.h"

/// Knows the player's team and the people that the screens ask for.
class SocialManager final : public SingletonPersistent<SocialManager> {
public:
    std::optional<TeamData> teamData;  ///< absent when the player is in no team
};
