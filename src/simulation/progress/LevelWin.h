#pragma once

// What a won level leaves in the player's save.
namespace GameUtils {

/// Records a won level. Nothing else writes the progress of levels that were played.
void OnGameWin(int resId, int levelId, int levelStage, int coinEarn, int numCus);

/// All stages of the level were passed, or at least `tier` of them.
bool IsCompletedLevel(int resId, int levelId);
bool IsCompletedLevel(int resId, int levelId, int tier);
/// Whether playing it now would be a replay.
inline bool IsReplayLevel(int resId, int levelId) { return IsCompletedLevel(resId, levelId); }

/// How much better a replay was than the best score before; below 0 when it was worse.
int GetReplayLevelScore();

/// Counts the player's stars anew: those of all unlocked restaurants of the map.
void CalculateTotalStars();

}  // namespace GameUtils
