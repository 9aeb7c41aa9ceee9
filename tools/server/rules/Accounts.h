#pragma once

#include "server/rules/ServerState.h"

/// Who is who.
namespace Accounts {

/// The account that the device is signed in to, if it is the one that is named; anybody else is refused.
int WhoAsks(ServerState& state, const std::string& device, const std::string& user);
std::string NameOf(ServerState& state, int account);
int StarsOf(ServerState& state, int account);

}  // namespace Accounts
