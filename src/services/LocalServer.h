#pragma once

#include <string>

/// The server on this machine that stands in for those of the game. `play` starts it.
namespace services::LocalServer {

inline constexpr unsigned short port = 8177;

inline std::string Url(const std::string& path) { return "http://127.0.0.1:" + std::to_string(port) + path; }

}  // namespace services::LocalServer
