#pragma once

#include "server/rules/ServerState.h"

/// Letters to players.
namespace Mailbox {

/// As the game numbers them.
enum class Kind { News, Gift, Important, ForcedData, ForcedDataUnasked };

struct Letter {
    Kind kind = Kind::News;
    std::string title{}, text{}, sender{};
    JsonValue gift{};        ///< a list of rewards, or what a forced letter sets; missing for none
    double seconds = 0;      ///< until it is too late to claim it; 0: never
    std::string location{};  ///< as which analytics count the gift
};
void Send(ServerState& state, int account, const Letter& letter);

/// One of those that the content has, by its name; `gift` takes the place of its own.
void SendNamed(ServerState& state, int account, const std::string& name, const std::vector<GameRewardItem>& gift = {});
/// Brings what is due: the welcome, the news of the week, and the rewards of an event that has ended.
void BringDue(ServerState& state, int account);

}  // namespace Mailbox
