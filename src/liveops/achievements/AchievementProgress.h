#pragma once

struct AchievementModel;

/// How far the player is with the next step of an achievement.
struct AchievementProgress {
    int step = 0;   ///< how many were claimed
    int steps = 0;  ///< how many there are
    int done = 0, needed = 0;

    bool IsFinished() const { return step >= steps; }
    /// Its reward can be claimed.
    bool IsReached() const { return !IsFinished() && needed > 0 && done >= needed; }
    /// 1 and more when it is reached.
    float Share() const { return needed > 0 ? static_cast<float>(done) / static_cast<float>(needed) : 0; }

    static AchievementProgress Of(const AchievementModel& achievement);
};
