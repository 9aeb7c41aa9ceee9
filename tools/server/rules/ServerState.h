#pragma once

#include <functional>

#include "engine/base/Random.h"
#include "engine/storage/Database.h"
#include "engine/time/DateTime.h"
#include "server/rules/ServerContent.h"

/// What all rules of the server work on. Times are texts in UTC, "2024/03/07 12:00:00", so that they can be compared
/// and go to the game as they are.
struct ServerState {
    /// The state lies in that folder.
    ServerState(const std::filesystem::path& folder, ServerContent withContent, std::function<DateTime()> itsClock);

    /// So many seconds from now.
    std::string Time(double seconds = 0) const;

    Database db;
    const ServerContent content;
    const std::function<DateTime()> clock;
    RandomSource random;

    /// Something that players hear over the socket, once all that belongs to it is stored.
    struct News {
        int team = 0, account = 0;  ///< who hears of it: a team or a player
        std::string event{};
        JsonValue data = JsonValue::Object();
    };
    std::vector<News> news;
};
