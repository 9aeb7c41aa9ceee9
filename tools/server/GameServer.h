#pragma once

#include <filesystem>

#include "server/WebServer.h"

/// What the game asks of its servers besides the operations: whether they can be reached, the files that can be
/// downloaded, and the photo of anybody in the social network, "/1001/picture".
class GameServer {
public:
    explicit GameServer(std::filesystem::path downloads) : folder(std::move(downloads)) {}

    WebServer::Answer operator()(const WebServer::Request& request) const;

private:
    std::filesystem::path folder;
};
