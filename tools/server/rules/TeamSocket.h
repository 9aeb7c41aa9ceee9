#pragma once

#include <functional>
#include <map>

#include "server/rules/ServerState.h"

/// What the members of a team tell each other at once: who is connected, and what they may say. Each event gets an
/// answer whose name ends in "_result".
class TeamSocket {
public:
    explicit TeamSocket(ServerState& itsState) : state(itsState) {}

    /// Gets events with their data.
    using Listener = std::function<void(const std::string& event, const JsonValue& reply)>;
    /// Gives the number of the connection.
    int Connect(Listener listener);
    void Disconnect(int connection) { connections.erase(connection); }
    void Hear(int connection, const std::string& event, const JsonValue& payload);

    /// Hands out what has come up since the last time.
    void TellNews();
    /// Who is there at the moment.
    std::vector<int> Accounts() const;

private:
    struct Connection {
        Listener listener;
        int user = 0;  ///< 0 until it has said who it is
        int team = 0;  ///< to whose events it listens
    };
    struct Event;
    static const Event events[];

    ServerState& state;
    std::map<int, Connection> connections;
    int last = 0;
};
