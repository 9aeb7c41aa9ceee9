#pragma once

#include <string>

/// Notifications from outside.
namespace OneSignalController {

/// The push service is told nothing of the player.
inline void SendTag(const std::string&, const std::string&) {}

}  // namespace OneSignalController
