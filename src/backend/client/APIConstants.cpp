/*
 * Holds the backend settings that can be changed remotely. ParseAPIServerCfg reads them from the
 * remote config or from the last stored copy, and InitAPIServerCfg then copies the usable values
 * over the defaults, so it has to be called second.
 */
#include "backend/client/APIConstants.h"

#include "backend/client/APIServerCfg.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "services/RemoteConfig.h"

namespace APIConstants {

/// The save and the proof of who the player is go there, so it has to be encrypted, unless it stays on this machine.
static bool IsSafe(std::string_view address) {
    if (address.starts_with("https://") || address.starts_with("wss://")) return true;
    for (const std::string_view local : {"http://127.0.0.1", "ws://127.0.0.1"}) {
        if (!address.starts_with(local)) continue;
        // Takes what stands between the local address and the next slash, or the end. A rest of
        // ":8080/api" gives ":8080" and passes, while ".example/api" gives ".example" and fails.
        const std::string_view port = address.substr(local.size(), address.find('/', local.size()) - local.size());
        return port.find_first_not_of(":0123456789") == port.npos;  // or the host is another one
    }
    return false;
}

static void Take(const std::string& address, Static<std::string>& to) {
    if (address.empty()) return;
    if (IsSafe(address))
        to = address;
    else
        Log::Error("The address " + address + " isn't encrypted, so the old one stays");
}

static Static<std::optional<APIServerCfg>> settings;

const std::optional<APIServerCfg>& ServerCfg() { return *settings; }

void ParseAPIServerCfg() {
    constexpr const char* storedKey = "PN_remote_api_config";
    const auto take = [](const std::string& text) {
        if (!text.empty()) settings = FromJson<APIServerCfg>(text);
    };
    try {
        const std::string text = services::RemoteConfig::Instance().Text("PN_api_config_LIVE");
        take(text);
        // Stored after parsing has succeeded, so damaged text can't replace the last good copy
        // that the handler below falls back on.
        if (!text.empty()) Settings::SetString(storedKey, text);
    } catch (const std::exception&) {  // not there yet, or damaged
        Fenced([&] { take(Settings::GetString(storedKey)); });
    }
}

void InitAPIServerCfg() {
    if (!*settings) return;
    Take((*settings)->api_url, API_URL_CONFIG);
    Take((*settings)->api_socket_url, API_SOCKET_URL);
    // Zero, a negative number or an empty list leaves the default in place.
    if ((*settings)->api_timeout_request > 0) DEFAULT_TIME_OUT = (*settings)->api_timeout_request;
    if ((*settings)->api_schedule_time > 0) DEFAULT_TIME_SCHEDULE = (*settings)->api_schedule_time;
    if (!(*settings)->api_retry_time.empty()) DEFAULT_TIME_RETRY = (*settings)->api_retry_time;
}

}  // namespace APIConstants
