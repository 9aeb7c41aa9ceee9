#pragma once

#include <string_view>

/// What waits for a player who comes to the map, one thing after the other: each step either shows something or passes
/// on to the next one. Some popups lead on when they close; after the others the chain ends until somebody runs it
/// again.
namespace PopupChain {

/// Whether the player has eyes for something that comes by itself: the map is there, but no popup, gift box, lesson or
/// loading screen, no key is on its way and no page turns. Toasts don't count. Each step waits for this.
bool IsPlayerFree();

/// From the first step, after a look at what can be claimed: now, or as soon as the player is free and still on the
/// map.
void Run();
/// What has waited for the player comes within this call. Says whether the player is still free.
bool Hurry();
/// Only the first step that is due and shows this popup, also one that the chain leaves out; what follows is the chain.
/// Says whether there was one.
bool Show(std::string_view popup);

}  // namespace PopupChain
