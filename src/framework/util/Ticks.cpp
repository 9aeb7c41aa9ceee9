/*
 * Measures real time since the last call with `isStart`, kept in one shared start.
 */
#include "framework/util/Ticks.h"

#include "engine/base/Static.h"
#include "engine/time/Clock.h"

static Static<double> start;

float Korvane::Utilities::TimeTick(bool isStart) {
    if (isStart) start = Clock::Real();
    return static_cast<float>(Clock::Real() - start);
}
