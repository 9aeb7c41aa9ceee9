#include "server/GameServer.h"

#include "engine/assets/Paths.h"
#include "engine/storage/Files.h"

WebServer::Answer GameServer::operator()(const WebServer::Request& request) const {
    if (request.path == "/reachable") return {.status = 204};
    if (request.method != "GET") return {.status = 405, .body = "Only GET is answered here"};
    try {
        const auto file = engine::Paths::Inside(folder, request.path.substr(1));
        if (std::filesystem::is_regular_file(file))
            return {.body = std::string(engine::AsText(engine::Files::ReadBytes(file)))};
    } catch (const std::exception&) {
        // A path that leads out of the folder names nothing either.
    }
    return {.status = 404, .body = "There is no " + request.path};
}
