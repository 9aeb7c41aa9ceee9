#include "social/mail/GiftMail.h"

#include <algorithm>

#include "framework/rules/HeartController.h"
#include "social/mail/EmailData.h"

namespace GiftMail {

GiftClaim ClaimOf(const EmailData& mail) {
    return {.source = GiftClaim::Source::Letter,
            .id = mail.id,
            .rewards = mail.ParseRewards(),
            .location = mail.tracking_location};
}

bool WouldBeWasted(const EmailData& mail) {
    const std::vector<GameRewardItem> rewards = mail.ParseRewards();
    return HeartController::CheckMaxHeart() && !rewards.empty() &&
           std::ranges::all_of(rewards, [](const auto& reward) { return reward.type == REWARD_TYPE::HEART_ONE; });
}

}  // namespace GiftMail
