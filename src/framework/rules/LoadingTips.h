#pragma once

#include <vector>

namespace GameUtils {

/// The numbers of the loading tips that tell of nothing which the player has yet to meet.
std::vector<int> LoadingTips();

}  // namespace GameUtils
