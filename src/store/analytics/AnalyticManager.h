#pragma once

#include <string>

namespace AnalyticManager {

/// How much the player has spent, rounded: "Free", "Pur5", and from above 32 dollars "Uni41".
std::string GetUserType();

}  // namespace AnalyticManager
