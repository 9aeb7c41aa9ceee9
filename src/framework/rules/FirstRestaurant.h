#pragma once

#include "framework/util/Collections.h"
#include "map/rules/APIItemMapSupport.h"

namespace GameUtils {

/// In the order of the map.
inline int GetFirstRestaurantId() { return Utilities::Get(APIItemMapSupport::ListIdMap(), 0, 1); }

}  // namespace GameUtils
