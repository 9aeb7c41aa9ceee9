#pragma once

#include <filesystem>

#include "server/WebServer.h"

/// What the game asks of its servers: whether they can be reached, and the files that can be downloaded.
class GameServer {
public:
    explicit GameServer(std::filesystem::path downloads) : folder(std::move(downloads)) {}

    WebServer::Answer operator()(const WebServer::Request& request) const;

private:
    std::filesystem::path folder;
};
