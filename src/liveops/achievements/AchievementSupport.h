#pragma once

#include "engine/base/Static.h"

enum class TabAchievementOpen { TabDaily, TabAchievement };

namespace AchievementSupport {

/// The tab that the achievements' screen shows, or will open on.
inline Static<TabAchievementOpen> TabOpen{TabAchievementOpen::TabAchievement};
inline void OpenTab(TabAchievementOpen openTap) { TabOpen = openTap; }

}  // namespace AchievementSupport
