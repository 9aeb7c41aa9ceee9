/*
 * Carries the team socket's events between WebSocket texts and the backend. The opener makes a
 * session for each socket, and the hearer it returns owns that session, which therefore ends when
 * the web server drops the hearer. A session sends its greeting first, gets a number from the
 * backend when the client sends "40", and passes events on only after that. The list of sessions
 * is there for Ping, and its mutex guards it.
 */
#include "server/SocketIoServer.h"

#include <atomic>
#include <cstdio>

#include "engine/base/Error.h"
#include "engine/crypto/Crypto.h"
#include "server/rules/Backend.h"

using engine::JsonValue;

/// What a text begins with: the first digit is Engine.IO's, the second one Socket.IO's.
namespace Begin {
static const std::string Open = "0", Close = "1", Ping = "2", Pong = "3", Connect = "40", Disconnect = "41",
                         Event = "42";
}

static std::string OpeningWords() {
    return Begin::Open + ToText(JsonValue::Object{{"sid", engine::UuidV4()},
                                                  {"upgrades", JsonValue::List()},
                                                  {"pingInterval", SocketIoServer::pingSeconds * 1000},
                                                  {"pingTimeout", 20'000},
                                                  {"maxPayload", 1'000'000}});
}

/// One connection, from its opening to its end.
class SocketIoServer::Session {
public:
    Session(SocketIoServer& in, std::shared_ptr<WebServer::Socket> over) : server(in), socket(std::move(over)) {
        socket->Send(OpeningWords());
        const std::lock_guard lock(server.mutex);
        server.sessions.push_back(this);
    }
    // The backend's lock is released before the list's is taken, so the two are never nested here.
    // A Ping in progress holds the list's lock, so the session can't vanish under it.
    ~Session() {
        if (number != 0) server.backend.Disconnect(number);
        const std::lock_guard lock(server.mutex);
        server.sessions.remove(this);
    }
    Session(const Session&) = delete;
    Session& operator=(const Session&) = delete;

    void Hear(const std::string& text) {
        // Any text counts as a sign of life, not only a pong.
        isSilent = false;
        if (text.starts_with(Begin::Event) && number != 0)
            HearEvent(text.substr(Begin::Event.size()));
        else if (text.starts_with(Begin::Connect) && number == 0)
            Connect();
        else if (text == Begin::Ping)
            socket->Send(Begin::Pong);
        else if (text == Begin::Close || text.starts_with(Begin::Disconnect))
            socket->Close();
    }

    /// Who hasn't said anything since the last time is gone.
    void Ping() {
        // The first call sets the flag and asks; if no text has cleared it by the next call, the
        // socket is closed.
        if (isSilent.exchange(true)) return socket->Close();
        socket->Send(Begin::Ping);
    }

private:
    void Connect() {
        // Confirmed before the backend knows the listener, so that no event can overtake the
        // confirmation.
        socket->Send(Begin::Connect + ToText(JsonValue::Object{{"sid", engine::UuidV4()}}));
        // The weak pointer keeps the backend's listener from holding a closed socket alive.
        number = server.backend.Connect([to = std::weak_ptr(socket)](const std::string& name, const JsonValue& reply) {
            if (const auto open = to.lock()) open->Send(Begin::Event + ToText(JsonValue::List{name, reply}));
        });
    }

    /// ["name", "{…}"]: the game sends its payload as a text.
    void HearEvent(const std::string& packet) {
        try {
            // Parsed twice, as the second element is itself JSON in a string. A packet that can't
            // be read is logged and the connection stays.
            const JsonValue said = engine::ParseJson(packet);
            const JsonValue payload = engine::ParseJson(said[1].Text());
            server.backend.Hear(number, said[0].Text(), payload);
        } catch (const engine::Error& error) {
            std::fprintf(stderr, "socket: %s\n", error.what());
        }
    }

    SocketIoServer& server;
    const std::shared_ptr<WebServer::Socket> socket;
    int number = 0;  // of the backend's connection
    // Atomic because Hear and Ping may run in different threads.
    std::atomic<bool> isSilent = false;
};

WebServer::Opener SocketIoServer::Opener() {
    return [this](const std::shared_ptr<WebServer::Socket>& socket) -> WebServer::Hearer {
        return [session = std::make_shared<Session>(*this, socket)](const std::string& text) { session->Hear(text); };
    };
}

void SocketIoServer::Ping() {
    const std::lock_guard lock(mutex);
    for (Session* session : sessions) session->Ping();
}
