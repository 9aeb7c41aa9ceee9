#pragma once

#include <string_view>

#include "engine/base/Static.h"

/// What waits for a player who comes to the map, one thing after the other: each step either shows something or passes
/// on to the next one. Some popups lead on when they close; after the others the chain ends until somebody runs it
/// again.
namespace PopupChain {

/// A level could not be built. The player hears of it on the map, before anything else comes.
inline Static<bool> hasLevelFailed;

/// From the first step, after a look at what can be claimed. Does nothing while a step is deciding, or two popups would
/// open at once.
void Run();
/// Only the first step that is due and shows this popup, also one that the chain leaves out; what follows is the chain.
/// Says whether there was one.
bool Show(std::string_view popup);

}  // namespace PopupChain
