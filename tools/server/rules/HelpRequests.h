#pragma once

#include "server/rules/Chat.h"

/// Team mates ask each other for lives and boosters. An answer that can't be given throws a `Refusal`.
namespace HelpRequests {

/// When the player may ask again, with the time now, in the words of the game.
JsonValue Times(ServerState& state, int account);
/// A booster is asked for by its number, lives by none.
void Ask(ServerState& state, int account, MESSAGE_TYPE kind, int booster = 0);
/// Gives the request as it is then. A refusal brings it, too, with the reason in it.
JsonValue Help(ServerState& state, int account, MESSAGE_TYPE kind, int request);
/// Takes away those that nobody can help with any more.
void Clear(ServerState& state);

}  // namespace HelpRequests
