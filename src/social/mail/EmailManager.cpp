#include "social/mail/EmailManager.h"

#include "backend/account/APIServerManager.h"
#include "backend/client/APIOperations.h"
#include "backend/client/Ask.h"
#include "backend/socket/MessageData.h"
#include "data/account/DataLoginUtils.h"
#include "framework/core/EventManager.h"
#include "framework/rules/Surroundings.h"
#include "map/screen/PopupChain.h"
#include "social/gifts/GiftClaims.h"
#include "social/mail/ForcedMail.h"

ENGINE_COMPONENT(EmailManager);

void EmailManager::OnStart() {
    EventManager::onNewMsgRecieveEvent->Add(this, &EmailManager::OnNewMsgEvent);
    GetEmailList();
    CheckHasMail();
    Run(GiftClaims::TakeUp());
}

void EmailManager::GetEmailList() {
    isDone = !GameUtils::HasInternet();
    if (isDone) return;
    const auto take = [this, player = DataLoginUtils::SyncUserId()](const std::vector<EmailData>& mails) {
        emailDatas = mails;
        Run(PutSaveRight(player));
    };
    Ask(this, APIGetListEmail(), take, [this](const APIFailure&) { isDone = true; });
}

/// Not while the player is busy with something else, which would be closed.
Routine EmailManager::PutSaveRight(int player) {
    co_await Until([] { return APIServerManager::IsSettled() && PopupChain::IsPlayerFree(); });
    if (player == DataLoginUtils::SyncUserId()) ForcedMail::TakeCareOf(emailDatas);
    isDone = true;
}

bool EmailManager::MayRenewMap() {
    constexpr double patience = 5;
    const auto post = Instance();
    const auto account = APIServerManager::Instance();
    return post && account && GameUtils::HasInternet() && Clock::Real() - post->openedAt < patience &&
           (!post->isDone || account->MayTakeSave());
}

void EmailManager::CheckHasMail() {
    if (!GameUtils::HasInternet()) return;
    Ask(
        this, APIHasMail(), [](const APIHasMailResult& unread) { onUnread->Raise(unread.mailCount); },
        [](const APIFailure&) { onUnread->Raise(0); });
}

/// Help comes by mail.
void EmailManager::OnNewMsgEvent(const MessageData& message) {
    if (message.request_type == MESSAGE_TYPE::HEART || message.request_type == MESSAGE_TYPE::BOOST) CheckHasMail();
}
