#include "social/mail/EmailData.h"

#include "engine/base/Records.h"

ForcedData EmailData::ParseForcedData() const { return FromJson<ForcedData>(gift); }

std::vector<GameRewardItem> EmailData::ParseRewards() const {
    if (gift.empty()) return {};
    try {
        return IsForced() ? ParseForcedData().reward : FromJson<std::vector<GameRewardItem>>(gift);
    } catch (const Error&) {
        return {};
    }
}
