/*
 * Fills the mailbox: Init empties the list, asks the server for the mails, makes the rows and
 * selects the first. OnSelect leaves one row selected and opens its mail in the detail pane, which
 * calls Init again through onGone when the server no longer has that mail.
 */
#include "social/mail/EmailController.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "framework/rules/Surroundings.h"

ENGINE_COMPONENT(EmailController);

void EmailController::OnShow() {
    UIPopWindows::OnShow();
    emailDetailCtrl->onGone = [this] { Init(); };
    Init();
}

void EmailController::Init() {
    InitScrollView({});
    if (!GameUtils::HasInternet()) return emailDetailCtrl->NoAnswer();
    emailDetailCtrl->Clear();
    const auto take = [this](const std::vector<EmailData>& mails) {
        InitScrollView(mails);
        // Goes by the rows, not by mails: a list of nothing but FORCESET_NO_CONFIRM mails has none
        // to show.
        if (emailItems.empty()) emailDetailCtrl->NoEmail();
    };
    const auto fail = [this](const APIFailure& failure) {
        failure.IsRefused() ? emailDetailCtrl->NoEmail() : emailDetailCtrl->NoAnswer();
    };
    AskAndWait(this, {}, APIGetListEmail(), take, fail);
}

void EmailController::InitScrollView(const std::vector<EmailData>& mails) {
    // The member is emptied before the rows are destroyed, so it never holds a dying one.
    for (const auto& row : std::exchange(emailItems, {})) row->Owner().Destroy();
    for (const EmailData& mail : mails) {
        if (mail.email_type == EMAIL_TYPE::FORCESET_NO_CONFIRM) continue;
        emailItems.push_back(emailItem->Make(scrollEmail->content)->Get<EmailItem>());
        emailItems.back()->Init(mail, this);
    }
    scrollEmail->SetPosition(1);
    if (!emailItems.empty()) emailItems.front()->Select();
}

void EmailController::OnSelect(const EmailItem& item) {
    for (const auto& row : emailItems)
        if (row != &item) row->DeSelect();
    emailDetailCtrl->Init(item.Data());
}
