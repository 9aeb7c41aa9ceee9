#pragma once

#include <string_view>

#include "engine/time/DateTime.h"

namespace Korvane::Utilities {

// These read what a player typed or sees, in the conventions of the player's culture; what makes no sense gives the
// default. Stored and received values are read as JSON.

int Parse(std::string_view value, int defaultValue);
float Parse(std::string_view value, float defaultValue);
DateTime Parse(std::string_view value, DateTime defaultValue);

}  // namespace Korvane::Utilities
