/*
 * Builds gift claims from mails and spots gifts of lives that come at full hearts, parsing the
 * rewards anew on each call.
 */
#include "social/mail/GiftMail.h"

#include "framework/rules/HeartController.h"
#include "framework/rules/Rewards.h"
#include "social/mail/EmailData.h"

namespace GiftMail {

GiftClaim ClaimOf(const EmailData& mail) {
    return {.source = GiftClaim::Source::Letter,
            .id = mail.id,
            .rewards = mail.ParseRewards(),
            .location = mail.tracking_location};
}

bool WouldBeWasted(const EmailData& mail) {
    // Hearts are checked first, so the rewards are parsed only when these are full.
    return HeartController::CheckMaxHeart() && GameUtils::AreOnlyLives(mail.ParseRewards());
}

}  // namespace GiftMail
