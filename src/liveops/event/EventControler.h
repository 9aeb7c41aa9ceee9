#pragma once

#include "engine/base/Static.h"

/// The weekly event on the map.
namespace EventControler {

/// The restaurant that the player has chosen for the run.
inline Static<int> currentRestPlay{1};

}  // namespace EventControler
