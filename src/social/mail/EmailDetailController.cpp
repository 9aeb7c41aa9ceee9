#include "social/mail/EmailDetailController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "data/account/DataLoginUtils.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/ForcedData.h"
#include "framework/rules/Surroundings.h"
#include "framework/time/DateTimeUtils.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UITools.h"
#include "level_ui/rewards/RewardItem.h"
#include "social/lives/HeartController.h"
#include "social/mail/EmailLook.h"
#include "social/mail/EmailManager.h"
#include "social/mail/ForcedMail.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(EmailDetailController);

namespace {

/// Gifts that were granted in this run, by player. A second answer to the same claim must not grant them again.
Static<std::set<std::pair<int, int>>> claimed;

std::pair<int, int> ClaimOf(const EmailData& mail) { return {DataLoginUtils::SyncUserId(), mail.id}; }

void CheckHasMail() {
    if (const auto post = EmailManager::Instance()) post->CheckHasMail();
}

/// Says whether the player got it now.
bool Grant(const EmailData& mail) {
    if (!claimed->insert(ClaimOf(mail)).second) return false;
    const std::vector<GameRewardItem> rewards = mail.ParseRewards();
    for (const GameRewardItem& reward : rewards)
        if (reward.type == REWARD_TYPE::COIN) GameUtils::AddForceResData(reward);
    UIUtils::CreateGiftBox({rewards},
                           {.addImmediately = true,
                            .updateImmediately = false,
                            .isFromServer = true,
                            .cause = {.reason = EVENT_NAME::EMAIL_GIFT_REWARD, .mailLocation = mail.tracking_location},
                            .currencyChangeType = CURRENCY_CHANGE_TYPE::EMAIL_GIFT});
    CheckHasMail();
    return true;
}

/// The answer is the map's business: it counts when the mailbox is closed by then, but never ends a level.
void ClaimForcedData(const EmailData& mail) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    Ask(
        EmailManager::Instance(), APIClaimForceSet(mail.id), [mail] { ForcedMail::Apply(mail); },
        [](const APIFailure&) { UIUtils::UnexpectErrorNotice(); });
}

}  // namespace

void EmailDetailController::Clear() {
    Stop(countDown);
    for (const auto* part : {&letter, &txtNoMsg, &noInternetMsg}) part->Get()->SetActive(false);
}

void EmailDetailController::NoEmail() {
    Clear();
    txtNoMsg->SetActive(true);
}

void EmailDetailController::NoAnswer() {
    Clear();
    noInternetMsg->SetActive(true);
}

void EmailDetailController::Init(const EmailData& mail) {
    Clear();
    datas = mail;
    letter->SetActive(true);
    txtTitle->SetText(mail.title);
    txtMsg->SetText(mail.content);
    expriedObj->SetActive(false);
    ShowRewards();
    const EmailLook::Answer answer = EmailLook::Of(mail.email_type).answer;
    btnClaim->Owner().SetActive(answer == EmailLook::Claim && giftObject->IsActive());
    btnConfirm->Owner().SetActive(answer == EmailLook::Confirm && !ForcedMail::IsApplied(mail));
    if (answer == EmailLook::Claim) NeedCheckCountDown();
    scrollMsg->SetPosition(1);
    ReportRead();
}

void EmailDetailController::ShowRewards() {
    std::vector<GameRewardItem> rewards;
    if (EmailLook::Of(datas.email_type).answer != EmailLook::None) rewards = datas.ParseRewards();
    // Forced data leave alone what is negative.
    if (datas.IsForced()) std::erase_if(rewards, [](const GameRewardItem& reward) { return reward.quantity < 0; });
    UIUtils::Destroy(scrollItems);
    MakeRewardCells({rewards}, *rewardItem, scrollItems);
    giftObject->SetActive(!rewards.empty());
}

void EmailDetailController::ShowClaimButton(const char* term, bool active) {
    txtClaim->SetTerm(term);
    btnClaim->interactable = active;
}

void EmailDetailController::NeedCheckCountDown() {
    const bool isClaimed = claimed->contains(ClaimOf(datas));
    ShowClaimButton(isClaimed ? "Claimed" : "Claim", !isClaimed);
    if (isClaimed || datas.expire_time.empty()) return;
    Run(countDown, MonoExtensions::InvokeSafeRepeatingRoutine([this] { UpdateCountDown(); }, 0, 0.9));
}

void EmailDetailController::UpdateCountDown() {
    DateTime end;  // a date that can't be read is over
    DateTimeUtils::TryParseExact(datas.expire_time, end);
    const double left = end - TimeUtils::GetStableServerTime();
    expriedObj->SetActive(left > 0);
    txtExpiredTime->SetText(GameUtils::GetTimeStringByTimeSpan(left));
    if (left > 0) return;
    Stop(countDown);
    ShowClaimButton("Expired", false);
}

void EmailDetailController::ReportRead() {
    if (emailItemsRead.contains(datas.id)) return;
    Ask(this, APIEmailRead(datas.id), [this, id = datas.id] {
        emailItemsRead.insert(id);
        CheckHasMail();
    });
}

/// It would be used up for nothing.
static bool BringsOnlyLivesThatAreThere(const EmailData& mail) {
    const std::vector<GameRewardItem> rewards = mail.ParseRewards();
    return HeartController::CheckMaxHeart() && !rewards.empty() &&
           std::ranges::all_of(rewards, [](const auto& reward) { return reward.type == REWARD_TYPE::HEART_ONE; });
}

void EmailDetailController::OnClickBtnClaim() {
    if (BringsOnlyLivesThatAreThere(datas)) return SocialTips::Tell(*btnClaim, "Social/your_heart_is_full");
    const auto take = [pane = Ref(this), mail = datas] {
        if (!Grant(mail) || !pane || pane->datas.id != mail.id) return;
        pane->Stop(pane->countDown);
        pane->expriedObj->SetActive(false);
        pane->ShowClaimButton("Claimed", false);
    };
    // A gift that the server has given counts, even when the mailbox has gone meanwhile.
    AskAndWait(APIHandler::Instance(), {}, APIUserClaimGift(datas.id), take,
               [](const APIFailure&) { UIUtils::UnexpectErrorNotice(); });
}

void EmailDetailController::OnClickBtnConfirm() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    if (!ForcedMail::IsReadable(datas)) return UIUtils::UnexpectErrorNotice();
    UIUtils::ShowMsgBox(
        {.message = "Email/msg_force_set_data", .yesText = "Yes", .noText = "No", .chooseYes = [mail = datas] {
             ClaimForcedData(mail);
         }});
}
