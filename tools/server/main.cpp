/*
 * Puts the backend, the team socket and the downloads behind one web server, then uses the main
 * thread as the clock that moves the other players and pings the sockets. The web server is made
 * last and so ends first, before anything its handlers refer to.
 */
#include "data/Engine.h"  // first: the headers of the game speak its words

#include <cstdio>
#include <exception>
#include <thread>

#include "engine/base/Log.h"
#include "engine/time/MachineTime.h"
#include "server/BackendServer.h"
#include "server/GameServer.h"
#include "server/rules/Backend.h"
#include "server/SocketIoServer.h"
#include "services/LocalServer.h"

/// Serves until it is ended.
int main(int count, char** words) {
    if (count != 3) {
        std::fputs("server DOWNLOADS STATE   answers the game on this machine; STATE keeps what the players do\n",
                   stderr);
        return 2;
    }
    try {
        // The content lies beside the program itself, whatever the working directory is.
        const auto content = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
        Backend backend(words[2], ServerContent::Read(content), engine::MachineTime);
        SocketIoServer sockets(backend);
        const GameServer files(words[1]);
        // A question for "/json?" is recast as a POST with an empty form, since AnswerOperation
        // refuses other methods.
        const WebServer server(
            [&](const WebServer::Request& request) {
                // Anybody may ask where his address lies.
                if (request.path.starts_with("/json?")) return AnswerOperation(backend, {"POST", "/country", "", {}});
                return request.path.starts_with(backendPath) ? AnswerOperation(backend, request) : files(request);
            },
            services::LocalServer::port, sockets.Opener());
        for (int second = 1;; ++second) {
            std::this_thread::sleep_for(std::chrono::seconds(1));
            engine::Fenced([&] { backend.Step(); });
            if (second % SocketIoServer::pingSeconds == 0) sockets.Ping();
        }
    } catch (const std::exception& error) {
        std::fprintf(stderr, "The local server can't start: %s\n", error.what());
        return 1;
    }
}
