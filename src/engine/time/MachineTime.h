#pragma once

#include <chrono>

#include "time/DateTime.h"

namespace engine {

/// What the machine's calendar says, in UTC. The game goes by `Clock`, which the App sets to this when it starts; only
/// a program without an App asks here.
inline DateTime MachineTime() {
    const auto since1970 = std::chrono::system_clock::now().time_since_epoch();
    return DateTime::FromUnix(std::chrono::duration<double>(since1970).count());
}

}  // namespace engine
