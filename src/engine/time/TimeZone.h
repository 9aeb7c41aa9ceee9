#pragma once

#include <string>

/// Where the player is: the machine's time zone unless another is set, as tests do.
namespace engine::TimeZone {

/// Such as "Europe/Paris".
void Set(const std::string& name);

/// Seconds that local time is ahead, at a moment given in seconds since 1970.
double AheadAtUtc(double moment);
double AheadAtLocal(double moment);

}  // namespace engine::TimeZone
