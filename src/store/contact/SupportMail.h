#pragma once

#include <string>

/// The letter that a player writes to the makers of the game.
namespace SupportMail {

/// "mailto:…" with a subject and what helps to answer it: device, version and player.
std::string Address();
void Open();

}  // namespace SupportMail
