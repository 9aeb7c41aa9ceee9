/*
 * Remembers in the settings who owes the price of a team, and takes the gems once the team is
 * there.
 */
#include "social/team/FoundingPrice.h"

#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "framework/rules/Payment.h"
#include "social/team/TeamData.h"

namespace FoundingPrice {

static constexpr const char* founder = "founds_team";

int Gems() { return GameConfigManager::Instance()->tableSocial.costGemCreateTeam; }

// The note holds the user's id, so another account on the same device does not pay.
bool IsOwed() { return Settings::GetInt(founder, -1) == DataLoginUtils::SyncUserId(); }
void Owe() { Settings::SetInt(founder, DataLoginUtils::SyncUserId()); }
void Waive() { Settings::Delete(founder); }

void Settle(const TeamData& team) {
    if (team.join_status != 0 || !IsOwed()) return;
    // The note goes before the payment, so a second load of the team charges nothing.
    Waive();
    if (team.owner_id == DataLoginUtils::SyncUserId())
        GameUtils::Pay({.gems = Gems()},
                       {.reason = EVENT_NAME::CREATE_TEAM_SOCIAL, .changeLocation = CURRENCY_CHANGE_LOCATION::MAP}, {},
                       GameUtils::IfShort::NOTHING);
}

}  // namespace FoundingPrice
