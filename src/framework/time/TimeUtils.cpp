#include "framework/time/TimeUtils.h"

#include <optional>

#include "engine/base/Round.h"
#include "engine/base/Static.h"
#include "engine/time/Clock.h"

namespace TimeUtils {

namespace {
struct Sync {
    DateTime serverTime;
    double at;  // in real time with that of sleep
};
}  // namespace

static Static<std::optional<Sync>> lastSync;

void SyncServerTime(DateTime serverTime) { lastSync = Sync{serverTime, Clock::RealWithSleep()}; }

DateTime StableServerTime() {
    const std::optional<Sync>& sync = *lastSync;
    // Sums of frames are a little off, and 59.9999999 s would show as 59.
    return sync ? sync->serverTime + Round(Clock::RealWithSleep() - sync->at, 3) : Clock::UtcNow();
}

DateTime StableLocalTime() { return StableServerTime().ToLocal(); }

}  // namespace TimeUtils
