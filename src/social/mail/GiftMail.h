#pragma once

#include "social/gifts/GiftClaims.h"

struct EmailData;

/// Mails that bring a present.
namespace GiftMail {

GiftClaim ClaimOf(const EmailData& mail);
/// It brings lives and nothing else, and none is missing.
bool WouldBeWasted(const EmailData& mail);

}  // namespace GiftMail
