/*
 * Shows one mail and the button that answers it. Init copies the mail into datas, and the rewards,
 * the buttons, the countdown and the report of reading work from that copy. A claim goes through
 * GiftClaims, a confirmation through ClaimForcedData. Their answers can come when another mail is
 * open or the pane is gone, so the callbacks carry their own copy of the mail or its id.
 */
#include "social/mail/EmailDetailController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/MonoExtensions.h"
#include "framework/rules/Surroundings.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/Notices.h"
#include "framework/ui/RewardItem.h"
#include "framework/ui/UITools.h"
#include "social/mail/EmailLook.h"
#include "social/mail/EmailManager.h"
#include "social/mail/ForcedData.h"
#include "social/mail/ForcedMail.h"
#include "social/mail/GiftMail.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(EmailDetailController);

/// The answer is the map's business: it counts when the mailbox is closed by then, but never ends a level.
static void ClaimForcedData(const EmailData& mail) {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    Ask(
        EmailManager::Instance(), APIClaimForceSet(mail.id), [mail] { ForcedMail::Apply(mail); },
        [](const APIFailure&) { UIUtils::UnexpectErrorNotice(); });
}

void EmailDetailController::Clear() {
    // A countdown left running would write the former mail's time and button state over the next
    // one.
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
    // Needs ShowRewards to have run, since that sets giftObject: a gift without readable rewards
    // gets no claim button.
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
    // The player's save decides, so a gift it already has shows as claimed even while the server
    // still lists the letter.
    const bool isClaimed = GiftClaims::IsGiven(GiftMail::ClaimOf(datas));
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
    // Ends the repeating routine that makes this call, so the button is set to "Expired" once and
    // stays so.
    Stop(countDown);
    ShowClaimButton("Expired", false);
}

void EmailDetailController::ReportRead() {
    if (emailItemsRead.contains(datas.id)) return;
    // The id is noted only when the server has answered, so after a failed report opening the mail
    // again sends another. It is captured because datas may hold a different mail by then.
    Ask(this, APIEmailRead(datas.id), [this, id = datas.id] {
        emailItemsRead.insert(id);
        if (const auto post = EmailManager::Instance()) post->CheckHasMail();
    });
}

void EmailDetailController::OnClickBtnClaim() {
    if (GiftMail::WouldBeWasted(datas)) return SocialTips::Tell(*btnClaim, "Social/your_heart_is_full");
    const auto take = [pane = Ref(this), id = datas.id] {
        // If the player has moved on to another mail, that one's countdown and button must stay
        // untouched.
        if (!pane || pane->datas.id != id) return;
        pane->Stop(pane->countDown);
        pane->expriedObj->SetActive(false);
        pane->ShowClaimButton("Claimed", false);
    };
    const auto fail = [pane = Ref(this)](const APIFailure& failure) {
        // Only a refusal leads to a fresh look at the list; after other failures the mail and its
        // button stay as they are.
        if (!failure.IsRefused()) return UIUtils::UnexpectErrorNotice();
        // Runs when the message is hidden, so the pane is checked once more before onGone loads
        // the list again.
        const auto lookAgain = [pane] {
            if (pane && pane->onGone) pane->onGone();
        };
        UIUtils::ShowMsg("Notice!", failure.Message(), "OK", "", {.onHideCallBack = lookAgain});
    };
    GiftClaims::Claim(GiftMail::ClaimOf(datas), {.onGiven = take, .onFailed = fail});
}

void EmailDetailController::OnClickBtnConfirm() {
    if (!GameUtils::HasInternet()) return UIUtils::NoInternetNotice();
    // Checked before anything is sent, so forced data that fail here are not claimed and stay on
    // the server.
    if (!ForcedMail::IsReadable(datas)) return UIUtils::UnexpectErrorNotice();
    // The copy is taken when the box opens, so Yes answers the mail the question was about.
    UIUtils::ShowMsgBox(
        {.message = "Email/msg_force_set_data", .yesText = "Yes", .noText = "No", .chooseYes = [mail = datas] {
             ClaimForcedData(mail);
         }});
}
