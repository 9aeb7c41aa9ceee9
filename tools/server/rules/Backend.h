#pragma once

#include <mutex>
#include <optional>

#include "server/rules/Company.h"
#include "server/rules/TeamSocket.h"

/// The game's servers without their wires: answers what the game asks, hears what it says to the team, and moves the
/// other players. Any thread may call it.
class Backend {
public:
    /// The state lies in that folder; `clock` gives the time in UTC.
    Backend(const std::filesystem::path& folder, ServerContent content, std::function<DateTime()> clock);

    /// The reply to an operation and its encoded form; none to an unknown one. Throws when the server itself fails.
    std::optional<std::string> Answer(std::string_view operation, std::string_view form);

    /// A connection of the team socket, by its number. `listener` is called from whatever thread brings the news, and
    /// must not call back.
    int Connect(TeamSocket::Listener listener);
    void Disconnect(int connection);
    void Hear(int connection, const std::string& event, const JsonValue& payload);

    /// Does what is due by now. To be called about once a second. In a hurry the other players do at once what they
    /// have planned.
    void Step(bool isInHurry = false);

    /// For what has no operation, such as a letter to a player.
    void Change(const std::function<void(ServerState& state)>& change);

private:
    std::mutex mutex;
    ServerState state;
    TeamSocket socket{state};
    Company company{state};
};
