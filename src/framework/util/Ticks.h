#pragma once

#include <cstdint>

#include "engine/time/DateTime.h"

namespace Korvane::Utilities {

/// From milliseconds since 1970 began; what is no whole second doesn't count.
inline DateTime UnixTimeToDateTime(std::int64_t milliseconds) {
    return DateTime::FromUnix(static_cast<double>(milliseconds / 1000));
}

/// Seconds of real time since it was last called with `isStart`.
float TimeTick(bool isStart);

}  // namespace Korvane::Utilities
