/*
 * Counts as online when Reachability has verified it or sees a network.
 */
#include "framework/core/InternetManager.h"

ENGINE_COMPONENT(InternetManager);

bool InternetManager::HasInternet() {
    return Reachability::State() == NetworkState::Verified || Reachability::HasNetwork();
}
