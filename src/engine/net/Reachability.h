#pragma once

#include <string>

#include "base/Event.h"
#include "base/Static.h"

namespace engine {

enum class NetworkState {
    Offline,   ///< the machine has no network
    Pending,   ///< asked for the first time
    Error,     ///< there is a network, but the address doesn't answer, or none is set
    Mismatch,  ///< somebody else answered, such as the sign-in page of a hotel
    Verified,
};

/// Whether the game's servers can be reached. It is found out by asking an address every ten seconds.
namespace Reachability {

/// The address answers with the status 204 and nothing else, which no page in between does.
void Ask(std::string url);

NetworkState State();
extern Static<Event<NetworkState>> Changed;

/// What the system says: whether any network but the machine's own is there.
bool HasNetwork();

/// For tests and developers: from now on both answers are as if it were so.
void Force(NetworkState state);

/// Called by the App in each frame.
void Poll();

}  // namespace Reachability

}  // namespace engine
