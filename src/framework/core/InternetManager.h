#pragma once

#include "engine/net/Reachability.h"
#include "engine/scene/Singleton.h"

/// Tells the whole game whether it is online.
class InternetManager final : public SingletonPersistent<InternetManager> {
public:
    static bool HasInternet();
    /// Raised with the new state whenever it changes.
    static Event<NetworkState>& onNetWorkStateEvent() { return *Reachability::Changed; }
};
