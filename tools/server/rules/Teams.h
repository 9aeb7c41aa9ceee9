#pragma once

#include "server/rules/Operation.h"

/// Who belongs to which team, and what the members hear of it.
namespace Teams {

/// As the asker stands to them, in the words of the game's record. `which` is a condition on those, with what may
/// follow one; its values begin with ?2, and ?1 is the asker.
JsonValue::List List(ServerState& state, int asker, const std::string& which, JsonValue::List values = {});
/// Missing when there is none.
JsonValue Find(ServerState& state, int team, int asker);
/// The player's own, 0 for none.
int Of(ServerState& state, int account);

/// Takes the player out of the team he is in or asks to join, if any. The member with the most stars follows an owner,
/// and a team that nobody is in ends.
void Leave(ServerState& state, int account);
/// Out of the old team and into this one, whatever it asks for. A full one refuses.
void Join(ServerState& state, int account, int team);
bool IsFull(ServerState& state, int team);

}  // namespace Teams
