#pragma once

#include <vector>

#include "data/level/ModeGameplay.h"

// What the code of a level's goal, the `isFinish` of its data row, stands for while the content has no table of its
// own. The game asks `HasMode` in LevelGoal.h.
namespace GameUtils {

/// The modes of the codes 1, 2, and so on.
const std::vector<std::vector<MODE_GAMEPLAY>>& GoalModes();
/// Other codes have no mode.
bool HasGoalMode(int isFinish, MODE_GAMEPLAY mode);

inline bool IsLevelTimer(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::TIME); }
inline bool IsLevelNoBurnt(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::NO_BURNT); }
inline bool IsLevelNoTrash(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::NO_TRASH); }
inline bool IsLevelNoCustomerLeave(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::CUSTOMER_NO_LEAVES); }
inline bool IsLevelCoin(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::COIN); }
inline bool IsLevelDish(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::SERVED_FOOD); }
inline bool IsLevelLike(int isFinish) { return HasGoalMode(isFinish, MODE_GAMEPLAY::LIKE); }
/// Marked for the player on the way into the level.
inline bool IsHardLevel(int isFinish) { return isFinish >= 15 && isFinish <= 20; }

}  // namespace GameUtils
