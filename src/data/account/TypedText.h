#pragma once

#include <string>

namespace GameUtils {

/// What a player typed, without pictures, control characters and whatever else is no text.
std::string RemoveEmoji(const std::string& text);

}  // namespace GameUtils
