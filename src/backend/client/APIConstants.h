#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Static.h"
#include "services/LocalServer.h"

struct APIServerCfg;

/// Where the backend is, and how patient the game is with it.
namespace APIConstants {

// Empty: there is none.
inline Static<std::string> API_URL_CONFIG;
/// To which testers can switch.
inline Static<std::string> API_URL_ALTERNATIVE{services::LocalServer::Url("/apix")};
inline Static<std::string> API_SOCKET_URL;

// In seconds
inline Static<int> DEFAULT_TIME_OUT{5};       ///< of a request
inline Static<int> DEFAULT_TIME_SCHEDULE{3};  ///< between two pushes of the save
/// Before an unanswered sign-in or push is tried again: the first time, the second time and so on. The last one stays.
inline Static<std::vector<float>> DEFAULT_TIME_RETRY{std::vector<float>{5, 7, 10, 14}};

/// Where the backend is, as it was read last; none before.
const std::optional<APIServerCfg>& ServerCfg();
/// Reads that from the remote values; as long as those aren't there, what an earlier run has got counts.
void ParseAPIServerCfg();
/// Takes over what was read.
void InitAPIServerCfg();

}  // namespace APIConstants
