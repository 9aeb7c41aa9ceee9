#pragma once

#include <chrono>
#include <ctime>

#include "time/DateTime.h"

namespace engine {

/// What the machine's calendar says, in UTC. The game goes by `Clock`, which the App sets to this when it starts; only
/// a program without an App asks here.
inline DateTime MachineTime() {
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::FromUnix(std::chrono::duration<double>(since1970).count());
}

/// Seconds that the machine has slept since it was switched on; 0 where it doesn't tell.
inline double MachineSlept() {
#ifdef CLOCK_BOOTTIME
    const auto read = [](clockid_t clock) {
        timespec time{};
        clock_gettime(clock, &time);
        return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) / 1e9;
    };
    const double awake = read(CLOCK_MONOTONIC);
    return read(CLOCK_BOOTTIME) - awake;
#else
    return 0;
#endif
}

}  // namespace engine
