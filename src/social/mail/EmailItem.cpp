#include "social/mail/EmailItem.h"

#include "engine/assets/Resources.h"
#include "social/mail/EmailController.h"
#include "social/mail/EmailLook.h"

ENGINE_COMPONENT(EmailItem);

void EmailItem::Init(const EmailData& mail, const Ref<EmailController>& window) {
    emailData = mail;
    controller = window;
    SetSelected(false);
    UpdateUI();
}

void EmailItem::UpdateUI() {
    txtSender->SetText(emailData.sent_by);
    txtMsg->SetText(emailData.title);
    txtTime->SetText(emailData.time_send);
    imgEmail->sprite = Resources::FindSprite(EmailLook::Of(emailData.email_type).picture);
    imgRead->SetActive(emailData.is_read == 1);
    imgUnread->SetActive(emailData.is_read != 1);
}

void EmailItem::SetSelected(bool on) {
    imgSelected->SetActive(on);
    btnChoose->SetEnabled(!on);
}

void EmailItem::Select() {
    SetSelected(true);
    emailData.is_read = 1;
    UpdateUI();
    controller->OnSelect(*this);
}
