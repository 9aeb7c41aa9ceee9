#pragma once

#include <string>

#include "engine/base/Color.h"

namespace Korvane::Utilities {

inline constexpr Color Orange{255, 146, 0};

/// "#FF9200", "0xFF9200" or "FF9200", with two more digits for the alpha. Throws when it is no colour.
Color HexToColor(const std::string& hex);

}  // namespace Korvane::Utilities
