#include <unistd.h>

#include <cstdio>
#include <exception>

#include "server/GameServer.h"
#include "services/LocalServer.h"

/// Serves until it is ended.
int main(int count, char** words) {
    if (count != 2) {
        std::fputs("server FOLDER   answers the game on this machine, with the downloads in the folder\n", stderr);
        return 2;
    }
    try {
        const WebServer server(GameServer(words[1]), services::LocalServer::port);
        for (;;) pause();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The local server can't start: %s\n", error.what());
        return 1;
    }
}
