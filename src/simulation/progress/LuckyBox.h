#pragma once

#include <optional>

#include "data/tables/GameRewards.h"

/// The present that the last stage of a level brings. The player has it from the win on, and sees it a little later.
namespace LuckyBox {

/// Draws and gives it, if the level that was won just now brings one.
void OnLevelWon();
/// What the last win brought, for whoever shows it; once.
std::optional<GameRewards> Take();

}  // namespace LuckyBox
