/*
 * Takes the address of a server apart and escapes text for use in one. Parse cuts at "://", then
 * at the first "/" or "?", then at the last ":" before that, and checks the pieces only
 * afterwards, with one Error for whatever is wrong.
 */
#include "net/Url.h"

#include <algorithm>

#include "base/Error.h"

namespace engine {

Url Url::Parse(std::string_view text) {
    const auto fail = [text]() -> Url { throw Error("This is no address of a server: " + std::string(text)); };
    const std::size_t colon = text.find("://");
    if (colon == text.npos) return fail();
    const std::string_view scheme = text.substr(0, colon);
    Url url;
    url.isSecure = scheme == "https" || scheme == "wss";
    if (!url.isSecure && scheme != "http" && scheme != "ws") return fail();

    const std::string_view rest = text.substr(colon + 3);
    const std::size_t end = std::min(rest.find_first_of("/?"), rest.size());
    const std::string_view place = rest.substr(0, end);
    const std::size_t port = place.rfind(':');
    // "example.org:8080" gives the host "example.org" and the port "8080". Without a colon, port
    // is npos, so substr takes the whole place and the scheme decides the port.
    url.host = place.substr(0, port);
    url.port = port == place.npos ? (url.isSecure ? "443" : "80") : std::string(place.substr(port + 1));
    url.path = rest.substr(end);
    if (!url.path.starts_with('/')) url.path.insert(0, 1, '/');

    const auto isIn = [](std::string_view signs) {
        return [signs](char c) { return std::isalnum(static_cast<unsigned char>(c)) || signs.find(c) != signs.npos; };
    };
    if (url.host.empty() || !std::ranges::all_of(url.host, isIn(".-")) || url.port.empty() || url.port.size() > 5 ||
        url.port.find_first_not_of("0123456789") != std::string::npos ||
        std::ranges::any_of(url.path, [](char c) { return c <= ' ' || c == 127; }))
        return fail();
    return url;
}

std::string UrlEscaped(std::string_view text) {
    constexpr char digits[] = "0123456789ABCDEF";
    std::string escaped;
    for (const char c : text) {
        // A plain char can be negative, which would index digits out of its range. A blank is 32,
        // so 32 / 16 = 2 and 32 % 16 = 0 make "%20".
        const auto byte = static_cast<unsigned char>(c);
        if (std::isalnum(byte) || std::string_view("-._~").find(c) != std::string_view::npos)
            escaped += c;
        else
            escaped += {'%', digits[byte / 16], digits[byte % 16]};
    }
    return escaped;
}

}  // namespace engine
