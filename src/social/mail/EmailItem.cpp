/*
 * Fills one row of the mail list and keeps its read mark current. Init copies the mail and draws
 * the row; later the mark is worked out again whenever the unread event is raised, whose number is
 * ignored, and when the row is selected. Select marks the row's own copy as read before it hands
 * the row to the controller.
 */
#include "social/mail/EmailItem.h"

#include "engine/assets/Resources.h"
#include "framework/rules/Rewards.h"
#include "social/mail/EmailController.h"
#include "social/mail/EmailLook.h"
#include "social/mail/EmailManager.h"
#include "social/mail/GiftMail.h"

ENGINE_COMPONENT(EmailItem);

void EmailItem::Init(const EmailData& mail, const Ref<EmailController>& window) {
    emailData = mail;
    controller = window;
    SetSelected(false);
    UpdateUI();
    EmailManager::onUnread->Add(this, [this](int) { ShowMark(); });
}

void EmailItem::UpdateUI() {
    txtSender->SetText(emailData.sent_by);
    txtMsg->SetText(emailData.title);
    txtTime->SetText(emailData.time_send);
    imgEmail->sprite = Resources::FindSprite(EmailLook::Of(emailData.email_type).picture);
    ShowMark();
}

/// A gift counts until it is claimed, but lives may have to lie there for long, as on the map.
void EmailItem::ShowMark() {
    const bool hasGift = EmailLook::Of(emailData.email_type).answer == EmailLook::Claim &&
                         !GameUtils::AreOnlyLives(emailData.ParseRewards());
    // A read gift that holds more than lives stays marked unread until its claim has been given; a
    // read gift of lives alone is done at once.
    const bool isDone = emailData.is_read == 1 && (!hasGift || GiftClaims::IsGiven(GiftMail::ClaimOf(emailData)));
    imgRead->SetActive(isDone);
    imgUnread->SetActive(!isDone);
}

void EmailItem::SetSelected(bool on) {
    imgSelected->SetActive(on);
    btnChoose->SetEnabled(!on);
}

void EmailItem::Select() {
    SetSelected(true);
    emailData.is_read = 1;
    ShowMark();
    controller->OnSelect(*this);
}
