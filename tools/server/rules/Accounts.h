#pragma once

#include "server/rules/ServerState.h"

/// Who is who.
namespace Accounts {

/// The account that the device is signed in to, if it is the one that is named; anybody else is refused.
int WhoAsks(ServerState& state, const std::string& device, const std::string& user);
std::string NameOf(ServerState& state, int account);
int StarsOf(ServerState& state, int account);

// What others get to see of a player, whose game has to be able to read it

/// A name without blanks around it.
bool IsName(const std::string& name);
/// The number of a picture that the game has; -1 for the one at an address.
bool IsPicture(const JsonValue& id);
/// Of a picture in the web; empty for none.
bool IsPictureAddress(const std::string& address);

}  // namespace Accounts
