#pragma once

#include <functional>

/// Before founding or joining a team a player needs a name of his own.
namespace PlayerName {

/// It was chosen, or came with an account; not the one that every new player has.
bool IsOwn();
/// Opens the profile, where it can be changed.
void Change(std::function<void()> onClosed);

}  // namespace PlayerName
