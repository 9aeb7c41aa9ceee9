#pragma once

#include <string>

#include "engine/base/Static.h"

/// Where the backend is, and how patient the game is with it.
namespace APIConstants {

/// Empty: there is none.
inline Static<std::string> API_URL_CONFIG;
inline Static<int> DEFAULT_TIME_OUT{5};  ///< of a request, in seconds

}  // namespace APIConstants
