#pragma once

#include "simulation/level/GameplayDataRow.h"
#include "simulation/level/GoalTypes.h"

/// What the Chef has on the board of a level: its target, turned into coins.
inline int ChefScore(const GameplayDataRow& stage) {
    if (GameUtils::IsLevelCoin(stage.isFinish)) return stage.winScore;
    const bool isCounted = GameUtils::IsLevelLike(stage.isFinish) || GameUtils::IsLevelDish(stage.isFinish);
    return stage.winScore * (isCounted ? stage.convertCoinRatio : 50);
}
