#pragma once

#include <string>
#include <vector>

struct UpgradeData;

// How far the kitchen of a restaurant has come.
namespace GameUtils {

/// The item that the level unlocks, -1 when there is none.
int GetUnlockDish(int resId, int levelId);
/// The highest level of an item, -1 when there is no such item.
int GetMaxLevelUpgrade(int resId, int id);
/// How many levels the rows have of what improves that part of the kitchen; 3 without rows.
int UpgradeNumber(const std::vector<UpgradeData>& rows, const std::string& configName);
/// Nothing that the player sees can be upgraded any further.
bool IsFullUpgrade(int resId);
/// How many steps the player has bought.
int UpgradeMadeCount(int resId);

}  // namespace GameUtils
