#pragma once

#include <string_view>

namespace Korvane::Utilities {

// For what happens once a day or once an hour of the player's calendar: the day on which it happened last is stored
// under the key.

void SetPrefToday(std::string_view key);
/// With `setToday` only the first call of a day answers false.
bool WasPrefToday(std::string_view key, bool setToday);

void SetPrefToday_Hour(std::string_view key);
bool WasPrefToday_Hour(std::string_view key, bool setToday);

}  // namespace Korvane::Utilities
