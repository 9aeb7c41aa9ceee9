#pragma once

#include <functional>

#include "data/tables/LevelConfigure.h"

// The ways from the map into a level lead over its goal.
namespace APILevelSupport {

/// The button for the recommended level: opens its goal, or the shop of lives.
void ClickButtonPlayMap(int idRestaurant);
/// Goes on if the player has a life for a level; otherwise the shop of lives opens.
void WithLife(const std::function<void()>& action);
/// Opens the goal of a level that way.
void OpenLevel(const LevelConfigure& level, int bestScore = 0);
void OpenLevelGoal(const LevelConfigure& level, int bestScore = 0);

}  // namespace APILevelSupport
