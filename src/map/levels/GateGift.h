#pragma once

#include <functional>

/// The present that waits at a gate among the levels, and opens with it. The first restaurant has none.
namespace GateGift {

/// Whether the box is there; `shownUpTo` is the last level that the player's keys show.
bool IsThere(int restaurant, int level, int shownUpTo);
/// The player has the keys of the gate.
bool CanOpen(int restaurant, int level);
/// Once. `onClaim` comes when the player has taken what is inside.
void Open(int restaurant, int level, std::function<void()> onClaim);

}  // namespace GateGift
