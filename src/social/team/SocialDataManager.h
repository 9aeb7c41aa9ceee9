#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "engine/base/Static.h"
#include "social/team/MemberData.h"
#include "social/team/TeamData.h"

/// The player's team for those who only want to read it. `SocialManager` is what the screens use.
namespace SocialDataManager {

inline Static<std::optional<TeamData>> teamData;
inline Static<std::vector<MemberData>> memberDatas;

/// Asks the backend for the team. `callBack` runs at once, before there is an answer.
void LoadTeamDatas(const std::function<void()>& callBack = {});

}  // namespace SocialDataManager
