#include "social/mail/ForcedMail.h"

#include <algorithm>

#include "app/SaveChoice.h"
#include "backend/account/APIServerManager.h"
#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "data/account/DataLoginUtils.h"
#include "data/level/LevelState.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/JsonOr.h"
#include "framework/ui/UITopbarManager.h"
#include "social/mail/EmailData.h"
#include "social/mail/ForcedData.h"

namespace ForcedMail {

namespace {

/// Where the ids of those lie that this player was given.
std::string AppliedKey() { return "applied_mails_" + std::to_string(DataLoginUtils::SyncUserId()); }

std::vector<int> Applied() { return FromJsonOr<std::vector<int>>(Settings::Device().GetString(AppliedKey())); }

void Remember(const EmailData& mail) {
    std::vector<int> ids = Applied();
    ids.push_back(mail.id);
    Settings::Device().SetString(AppliedKey(), ToJson(ids));
    Settings::Flush();  // the player's file comes before that of the device, so the save is there when the id is
}

/// The mail is gone from the server once that has arrived.
void Report(const EmailData& mail) {
    Ask(APIClaimForceSetSuccess(mail.id), [] {});
}

}  // namespace

bool IsReadable(const EmailData& mail) {
    return Fenced([&] { mail.ParseForcedData(); });
}

bool IsApplied(const EmailData& mail) { return std::ranges::count(Applied(), mail.id) > 0; }

bool Apply(const EmailData& mail) {
    if (!APIServerManager::IsSettled() || IsApplied(mail) || !IsReadable(mail)) return false;
    const ForcedData data = mail.ParseForcedData();
    UITopbarManager::Instance()->HideTopbarMap();
    GameUtils::SaveForceData(data.reward, data.res,
                             {.reason = EVENT_NAME::EMAIL_FORCE_SET, .location = CURRENCY_CHANGE_LOCATION::MAP});
    DataLoginUtils::SetSyncForceLastDeviceId(1);
    Remember(mail);
    DataSyncUtils::ReloadGameDatas();
    SaveChoice::ReturnToMap();
    Report(mail);
    levelState->CurrentRestaurant = 1;
    return true;
}

void TakeCareOf(const std::vector<EmailData>& mails) {
    for (const EmailData& mail : mails)
        if (mail.IsForced() && IsApplied(mail)) Report(mail);
    for (const EmailData& mail : mails)
        if (mail.email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM && Apply(mail)) return;
}

}  // namespace ForcedMail
