#pragma once

#include "engine/base/Random.h"

namespace Korvane::Utilities {

inline bool RandomBool() { return Random::Range(0, 1) != 0; }
/// True so often; 1 is always.
inline bool RandomBoolWithTruePercent(float truePercent) { return Random::Unit() <= truePercent; }

}  // namespace Korvane::Utilities
