/*
 * Reads a mail's gift text, whose JSON shape depends on whether the mail carries forced data.
 */
#include "social/mail/EmailData.h"

#include "engine/base/JsonOr.h"

ForcedData EmailData::ParseForcedData() const { return FromJson<ForcedData>(gift); }

std::vector<GameRewardItem> EmailData::ParseRewards() const {
    return IsForced() ? FromJsonOr<ForcedData>(gift).reward : FromJsonOr<std::vector<GameRewardItem>>(gift);
}
