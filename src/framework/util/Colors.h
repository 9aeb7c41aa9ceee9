#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/draw/Overlay.h"

namespace Korvane::Utilities {

inline constexpr Color Orange{255, 146, 0};

/// "#FF9200", "0xFF9200" or "FF9200", with two more digits for the alpha. Throws when it is no colour.
Color HexToColor(const std::string& hex);

/// How a developer's box on that ground is drawn: `CreateSimpleBackgroundBox(Orange)(area, "Offline")`.
inline auto CreateSimpleBackgroundBox(Color color) {
    return [color](Rect area, std::string_view text) { Overlay::Box(area, text, color); };
}

}  // namespace Korvane::Utilities
