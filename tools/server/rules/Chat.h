#pragma once

#include "backend/socket/MessageData.h"
#include "server/rules/ServerState.h"

/// What a team says and asks for. Whoever listens hears of it at once.
namespace Chat {

/// Without an end it stays.
struct Message {
    int team = 0, account = 0;
    MESSAGE_TYPE kind = MESSAGE_TYPE::CHAT;
    std::string text{};
    int booster = 0;  ///< that is asked for
    int wanted = 0;   ///< how many helps
    std::string end{};
};
void Post(ServerState& state, const Message& message);
/// In the words of the game's record; missing when there is none.
JsonValue Find(ServerState& state, int message);
/// Of a request to join a team, 0 for none.
int RequestToJoin(ServerState& state, int account, int team);
/// Takes requests away.
void Remove(ServerState& state, int team, const std::vector<int>& messages);

}  // namespace Chat
