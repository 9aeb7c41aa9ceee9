#include "social/mail/GiftMail.h"

#include <algorithm>
#include <set>

#include "backend/account/APIServerManager.h"
#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "engine/storage/Settings.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "social/mail/EmailData.h"
#include "social/mail/EmailManager.h"
#include "social/mail/ForcedData.h"

namespace GiftMail {

/// Where the mail lies from the claim to the answer.
static constexpr const char* claimKey = "email_claim";

/// By player. A second answer to the same claim must not grant them again.
static Static<std::set<std::pair<int, int>>> claimed;

static std::pair<int, int> ClaimOf(const EmailData& mail) { return {DataLoginUtils::SyncUserId(), mail.id}; }

bool IsClaimed(const EmailData& mail) { return claimed->contains(ClaimOf(mail)); }

bool WouldBeWasted(const EmailData& mail) {
    const std::vector<GameRewardItem> rewards = mail.ParseRewards();
    return HeartController::CheckMaxHeart() && !rewards.empty() &&
           std::ranges::all_of(rewards, [](const auto& reward) { return reward.type == REWARD_TYPE::HEART_ONE; });
}

static void Grant(const EmailData& mail) {
    if (!claimed->insert(ClaimOf(mail)).second) return;
    Settings::Delete(claimKey);  // reaches the disk with the present
    const std::vector<GameRewardItem> rewards = mail.ParseRewards();
    for (const GameRewardItem& reward : rewards)
        if (reward.type == REWARD_TYPE::COIN) GameUtils::AddForceResData(reward);
    UIUtils::CreateGiftBox({rewards},
                           {.addImmediately = true,
                            .updateImmediately = false,
                            .serverGift = "letter_" + std::to_string(mail.id),
                            .cause = {.reason = EVENT_NAME::EMAIL_GIFT_REWARD, .mailLocation = mail.tracking_location},
                            .currencyChangeType = CURRENCY_CHANGE_TYPE::EMAIL_GIFT});
    if (const auto post = EmailManager::Instance()) post->CheckHasMail();
}

static void ForgetIfRefused(const APIFailure& failure) {
    if (failure.IsRefused()) Settings::Delete(claimKey);
}

void Claim(const EmailData& mail, std::function<void()> onClaimed) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    Settings::SetString(claimKey, ToJson(mail));
    Fenced(Settings::Flush);
    const auto take = [mail, onClaimed = std::move(onClaimed)] {
        Grant(mail);
        onClaimed();
    };
    const auto fail = [](const APIFailure& failure) {
        ForgetIfRefused(failure);
        UIUtils::UnexpectErrorNotice();
    };
    // What the server has given counts, even when the mailbox has gone meanwhile.
    AskAndWait(APIHandler::Instance(), {}, APIUserClaimGift(mail.id), take, fail);
}

/// A save from the server would take the present away again.
static bool CanTake() {
    return GameUtils::HasInternet() && DataLoginUtils::SyncUserId() != 0 &&
           !APIServerManager::Instance()->MayTakeSave();
}

Routine FinishClaim() {
    const std::string noted = Settings::GetString(claimKey);
    if (noted.empty()) co_return;
    co_await Until(CanTake);
    const EmailData mail = FromJson<EmailData>(noted);
    Ask(
        APIUserClaimGift(mail.id), [mail] { Grant(mail); }, ForgetIfRefused);
}

}  // namespace GiftMail
