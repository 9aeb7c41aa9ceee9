#pragma once

#include <string>
#include <vector>

/// The settings of the backend, as remote configuration delivers them. What is empty changes nothing.
struct APIServerCfg {
    std::string api_url, api_socket_url;
    std::string api_get_country;  ///< tells where the player is
    int api_schedule_time = 3, api_timeout_request = 5;
    std::vector<float> api_retry_time;

    void Fields(auto& f) {
        f("api_url", api_url)("api_get_country", api_get_country)("api_socket_url", api_socket_url);
        f("api_schedule_time", api_schedule_time)("api_timeout_request", api_timeout_request);
        f("api_retry_time", api_retry_time);
    }
};
