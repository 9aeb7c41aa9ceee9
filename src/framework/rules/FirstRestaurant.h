#pragma once

#include "data/tables/APIItemMapSupport.h"
#include "framework/util/Collections.h"

namespace GameUtils {

/// In the order of the map.
inline int GetFirstRestaurantId() { return Utilities::Get(APIItemMapSupport::ListIdMap(), 0, 1); }

}  // namespace GameUtils
