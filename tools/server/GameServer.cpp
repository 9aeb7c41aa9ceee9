#include "server/GameServer.h"

#include <charconv>

#include "engine/assets/Paths.h"
#include "engine/storage/Files.h"

/// The file with the photo of somebody, who always has the same; the path itself when it asks for no photo.
static std::string FaceFor(const std::string& path) {
    constexpr unsigned faces = 12;
    unsigned id = 0;
    const auto [end, problem] = std::from_chars(path.data() + 1, path.data() + path.size(), id);
    const std::string_view rest(end, path.data() + path.size());
    if (problem != std::errc() || rest.substr(0, rest.find('?')) != "/picture") return path;
    return "/faces/" + std::to_string(id % faces) + ".webp";
}

WebServer::Answer GameServer::operator()(const WebServer::Request& request) const {
    if (request.path == "/reachable") return {.status = 204};
    if (request.method != "GET") return {.status = 405, .body = "Only GET is answered here"};
    try {
        const auto file = engine::Paths::Inside(folder, FaceFor(request.path).substr(1));
        if (std::filesystem::is_regular_file(file))
            return {.body = std::string(engine::AsText(engine::Files::ReadBytes(file)))};
    } catch (const std::exception&) {
        // A path that leads out of the folder names nothing either.
    }
    return {.status = 404, .body = "There is no " + request.path};
}
