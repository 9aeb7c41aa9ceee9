/*
 * Watches whether one address answers as expected. Ask stores the address, Poll sends a request
 * when one is due and judges its answer in a later call, and Become stores the result and raises
 * Changed if it is a new one. They all share the single watch, so there is one address and one
 * running request at a time. Force stops the asking, and no function here starts it again.
 */
#include "net/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>

#include <memory>
#include <optional>

#include "base/Log.h"
#include "net/Http.h"
#include "time/Clock.h"

namespace engine::Reachability {

namespace {
struct Watch {
    std::string url;
    std::optional<HttpCall> call;
    bool isForced = false;
    double nextAsk = 0;
    NetworkState state = NetworkState::Error;
};
}  // namespace

static Static<Watch> watch;
Static<Event<NetworkState>> Changed;

static void Become(NetworkState state) {
    if (std::exchange(watch->state, state) != state) Fenced([state] { Changed->Raise(state); });
}

void Ask(std::string url) {
    watch->url = std::move(url);
    // Dropping the call aborts it, so a late answer from the old address can't be judged as one
    // from the new.
    watch->call.reset();
    watch->nextAsk = 0;
    if (!watch->isForced) Become(watch->url.empty() ? NetworkState::Error : NetworkState::Pending);
}

NetworkState State() { return watch->state; }

bool HasNetwork() {
    if (watch->isForced) return watch->state != NetworkState::Offline;
    ifaddrs* first = nullptr;
    if (getifaddrs(&first) != 0) return false;
    const std::unique_ptr<ifaddrs, void (*)(ifaddrs*)> all(first, freeifaddrs);
    for (const ifaddrs* each = first; each; each = each->ifa_next) {
        const bool hasAddress =
            each->ifa_addr && (each->ifa_addr->sa_family == AF_INET || each->ifa_addr->sa_family == AF_INET6);
        if (hasAddress && (each->ifa_flags & IFF_RUNNING) && !(each->ifa_flags & IFF_LOOPBACK)) return true;
    }
    return false;
}

void Force(NetworkState state) {
    watch->isForced = true;
    watch->call.reset();
    Become(state);
}

// A 204 gives Verified and a 200 gives Mismatch; a 404 isn't Finished, so the interfaces decide
// between Error and Offline.
static NetworkState Judge(const HttpCall& answer) {
    if (answer.State() == HttpState::Finished)
        return answer.Status() == 204 ? NetworkState::Verified : NetworkState::Mismatch;
    return HasNetwork() ? NetworkState::Error : NetworkState::Offline;
}

void Poll() {
    constexpr double pause = 10, patience = 5;
    if (watch->isForced || watch->url.empty()) return;
    if (watch->call && watch->call->IsDone()) {
        const NetworkState found = Judge(*watch->call);
        watch->call.reset();
        return Become(found);
    }
    if (watch->call || Clock::Real() < watch->nextAsk) return;
    // Counted from the sending, not from the answer: the call times out after 5 seconds, well
    // before the next is due at 10.
    watch->nextAsk = Clock::Real() + pause;
    watch->call = Http::Get(watch->url).Timeout(patience).Send();
}

}  // namespace engine::Reachability
