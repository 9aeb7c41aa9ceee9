#pragma once

#include "server/rules/Operation.h"

/// The kitchens of the players, as the server keeps them.
namespace Saves {

/// What the game needs for the choice between its save and that of the server.
JsonValue::Object Tell(ServerState& state, int account);
/// The same for a device that signs in: it has to take the server's save, to choose, or to bring the first one.
JsonValue::Object Offer(Request& request, int account);
/// The device was to take the server's save, but that answer may have got lost.
bool MayHaveMissed(Request& request, int account);

}  // namespace Saves
