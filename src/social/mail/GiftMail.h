#pragma once

#include <functional>

#include "engine/scene/Routine.h"

struct EmailData;

/// Mails that bring a present. The server gives it once, and knows the same claim again for a minute.
namespace GiftMail {

/// The player got it in this run.
bool IsClaimed(const EmailData& mail);
/// It brings lives and nothing else, and none is missing.
bool WouldBeWasted(const EmailData& mail);

/// Lets the player wait for the present; `onClaimed` follows when it is there.
void Claim(const EmailData& mail, std::function<void()> onClaimed);
/// Claims again what was claimed when the program ended.
Routine FinishClaim();

}  // namespace GiftMail
