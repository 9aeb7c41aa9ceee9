/*
 * Fetches the mail list and the unread count by two separate requests and spreads the count
 * through onUnread. OnStart subscribes to the socket events, asks for both and starts
 * GiftClaims::TakeUp. The events refresh the count alone; the list changes only through
 * GetEmailList. Without internet neither request is sent.
 */
#include "social/mail/EmailManager.h"

#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/socket/MessageData.h"
#include "data/account/DataLoginUtils.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "social/gifts/GiftClaims.h"
#include "social/mail/ForcedMail.h"

ENGINE_COMPONENT(EmailManager);

void EmailManager::OnStart() {
    EventManager::onNewMsgRecieveEvent->Add(this, &EmailManager::OnNewMsgEvent);
    EventManager::onTeamSocketEvent->Add(this, &EmailManager::CheckHasMail);  // for what came while it was silent
    GetEmailList();
    CheckHasMail();
    Run(GiftClaims::TakeUp());
}

void EmailManager::GetEmailList() {
    if (!GameUtils::HasInternet()) return;
    // Keeps the player who asked, because the account may change before the answer comes: another
    // player's mails must neither be stored here nor forced on this save.
    const auto take = [this, player = DataLoginUtils::SyncUserId()](const std::vector<EmailData>& mails) {
        if (player != DataLoginUtils::SyncUserId()) return;
        emailDatas = mails;
        ForcedMail::TakeCareOf(mails);
    };
    Ask(this, APIGetListEmail(), take);
}

void EmailManager::CheckHasMail() {
    if (!GameUtils::HasInternet()) return;
    Ask(
        this, APIHasMail(), [this](const APIHasMailResult& reply) { onUnread->Raise(unread = reply.mailCount); },
        [this](const APIFailure& failure) {
            if (failure.IsRefused()) unread = 0;  // an answer that got lost says nothing of the mails
            // Raised even when the count is still the old one, so listeners hear of a failed
            // request too.
            onUnread->Raise(unread);
        });
}

/// Help comes by mail.
void EmailManager::OnNewMsgEvent(const MessageData& message) {
    if (message.request_type == MESSAGE_TYPE::HEART || message.request_type == MESSAGE_TYPE::BOOST) CheckHasMail();
}
