#pragma once

#include <string>
#include <string_view>

namespace engine {

/// The address of a server, taken apart.
struct Url {
    std::string host, port, path;  ///< the path with its query, at least "/"
    bool isSecure = false;

    /// Reads http, https, ws and wss. Throws for anything else.
    static Url Parse(std::string_view text);
};

/// Any text as a part of an address: all but letters, digits and "-._~" in the form "%20".
std::string UrlEscaped(std::string_view text);

}  // namespace engine
