#pragma once

#include <list>
#include <mutex>

#include "engine/base/Json.h"
#include "server/WebServer.h"

class Backend;

/// Speaks Socket.IO 4 over WebSocket for the backend's team socket: `WebServer server(f, port, sockets.Opener())`. Both
/// have to outlive the web server.
class SocketIoServer {
public:
    explicit SocketIoServer(Backend& itsBackend) : backend(itsBackend) {}

    WebServer::Opener Opener();
    /// Asks the other sides whether they are still there. To be called every `pingSeconds`.
    void Ping();
    static constexpr int pingSeconds = 25;

private:
    class Session;

    Backend& backend;
    std::mutex mutex;
    std::list<Session*> sessions;
};
