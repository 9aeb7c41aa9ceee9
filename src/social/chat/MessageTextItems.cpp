/*
 * Fills the rows that consist mainly of text: what a member says, a notice, and a wish to join the
 * team. The first two grow with their text, while the last sends the player's yes or no to the
 * server.
 */
#include "social/chat/MessageTextItems.h"

#include "backend/client/APIOperations.h"
#include "backend/client/AskAndWait.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/time/DurationTexts.h"
#include "framework/time/TimeUtils.h"
#include "social/team/SocialManager.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(MessageChatItem);
ENGINE_COMPONENT(MessageNoticeItem);
ENGINE_COMPONENT(MessageJoinItem);

void MessageChatItem::UpdateUi() {
    txtName->SetText(data.fullname);
    txtMsg->SetText(data.msg);
    // The server's present time is the starting value, for a `time_request` that can't be read.
    written = TimeUtils::StableServerTime();
    DateTimeUtils::TryParseExact(data.time_request, written);
    ShowAge();
    ShowAvatar(*imgAvatar);
    ResizeContent(*txtMsg, *imgMsg);
}

void MessageChatItem::ShowAge() {
    const std::string age = GameUtils::TimeAgo2(written);
    // This runs on each update, but the wording changes seldom, so the label is set only when it
    // differs.
    if (txtTime->Get() != age) txtTime->SetText(age);
}

void MessageNoticeItem::UpdateUi() {
    txtMsg->SetText(data.msg);
    ResizeContent(*txtMsg, *imgMsg);
}

void MessageJoinItem::UpdateUi() {
    txtMsg->SetText(data.fullname + " wants to join the team. Accept?");
    ShowAvatar(*imgAvatar);
}

/// The team and the list hear of it through the socket.
void MessageJoinItem::Answer(bool accept) {
    const TeamData* team = SocialManager::GetMyTeamData();
    if (!team) return;
    // Remembers which button was pressed, so that the reason for a failure appears at that one.
    const auto tell = [this, pressed = Ref<Button>(accept ? btnAccept : btnReject)](const APIFailure& failure) {
        SocialTips::Tell(*pressed, SocialTips::WhyNot(failure));
    };
    const auto& answer = accept ? APITeamRequestAccept : APITeamRequestReject;
    AskAndWait(
        this, {}, answer(data.user_id, team->id), [] {}, tell);
}
