/*
 * Runs the team chat: it keeps the entries in messageDatas, shows them in a looping list and sends
 * lines and requests through the socket. Init asks for the current messages repeatedly until
 * OnGetCurrentMsgEvent brings them and builds the list; later entries come one by one through
 * OnNewMsgRecieveEvent. The list makes its rows from messageDatas by index, so each change there
 * has to be followed by a new count. The player's own lines also come back as events, and until
 * then SentLines keeps them.
 */
#include "social/chat/ChatController.h"

#include <algorithm>

#include "backend/socket/GameSocketManager.h"
#include "content/audio/AudioManager.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Text.h"
#include "engine/time/Clock.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/EventManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/TimeUtils.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "social/chat/ChooseBoostController.h"
#include "social/chat/MessageHelpItem.h"
#include "social/chat/SentLines.h"
#include "social/chat/TeamLine.h"
#include "social/chat/WordFilterManager.h"
#include "social/team/SocialManager.h"
#include "social/window/SocialTips.h"

ENGINE_COMPONENT(ChatController);

namespace {

/// How an entry looks. There is another row for what comes from somebody else where it says so.
struct Look {
    MESSAGE_TYPE type;
    const char* row;
    bool hasGuest = false;
};
// A type without an entry here gets no row in the list.
constexpr Look looks[]{
    {MESSAGE_TYPE::CHAT, "msg_chat_item", true},      {MESSAGE_TYPE::HEART, "msg_request_live", true},
    {MESSAGE_TYPE::BOOST, "msg_request_boost", true}, {MESSAGE_TYPE::GREEN_MSG, "msg_green_item"},
    {MESSAGE_TYPE::YELLOW_MSG, "msg_yellow_item"},    {MESSAGE_TYPE::RED_MSG, "msg_red_item"},
    {MESSAGE_TYPE::REQUEST_JOIN, "msg_request_join"}, {MESSAGE_TYPE::MEMBER_JOIN, "msg_green_item"},
    {MESSAGE_TYPE::MEMBER_LEFT, "msg_red_item"},
};

bool IsMine(const MessageData& message) { return message.user_id == DataLoginUtils::SyncUserId(); }

bool IsRequest(const MessageData& message) {
    return message.request_type == MESSAGE_TYPE::HEART || message.request_type == MESSAGE_TYPE::BOOST;
}

/// Who asks to join is the owner's business alone.
bool IsForMe(const MessageData& message) {
    // Without team data nobody counts as the owner, so requests to join are left out.
    const TeamData* team = SocialManager::GetMyTeamData();
    return message.request_type != MESSAGE_TYPE::REQUEST_JOIN ||
           (team && team->owner_id == DataLoginUtils::SyncUserId());
}

int TeamId() {
    const TeamData* team = SocialManager::GetMyTeamData();
    return team ? team->id : 0;
}

void TrackRequest(const MessageData& request, bool isNew) {
    AnalyticDatas datas{{"user_id_req", request.user_id}, {"team_id", TeamId()}};
    const bool isBoost = request.request_type == MESSAGE_TYPE::BOOST;
    if (isBoost) datas["boost_type"] = request.object_type;
    // Builds one of four names, such as TeamAskHeart for a new request or TeamSendBoost for one
    // that was known already.
    GameAnalyticManager::TrackEvent(std::string(isNew ? "TeamAsk" : "TeamSend") + (isBoost ? "Boost" : "Heart"), datas);
}

}  // namespace

void ChatController::OnCreate() {
    EventManager::onTeamSocketEvent->Add(this, [this] {
        if (IsAwake()) Init({});
    });
    EventManager::onGetChatCurrentMsgEvent->Add(this, &ChatController::OnGetCurrentMsgEvent);
    EventManager::onNewMsgRecieveEvent->Add(this, &ChatController::OnNewMsgRecieveEvent);
    EventManager::onAcceptItemResultEvent->Add(this, &ChatController::OnAcceptItemResult);
    EventManager::onTeamHasRemoveEvent->Add(this, &ChatController::OnTeamHasRemoveEvent);
    EventManager::onGetRequestTimeEvent->Add(this, [this](DateTime boost, DateTime heart, DateTime server) {
        // Only the distance between the server's two times is used. If a boost is free at 12:10:00
        // by a server time of 12:00:00, and it is 12:00:03 here, the button rests until 12:10:03.
        const DateTime now = TimeUtils::StableServerTime();  // which may be a little off by now
        restBoost->RestUntil(now + (boost - server));
        restHeart->RestUntil(now + (heart - server));
    });
    // Scrolling can only take the button away: once the last row is in view, NeedShowNewMsg hides
    // it.
    scrollMsg->Moved.Add(this, [this] {
        if (btnNewMsg->Owner().IsActive()) NeedShowNewMsg();
    });
    inputChat->Changed.Add(this, [this](const std::string&) { isTyping = true; });
    inputChat->EndEdit.Add(this, [this](const std::string&) { isTyping = false; });
    inputChat->Submitted.Add(this, [this](const std::string&) {
        // Submitting the text doesn't go through the button, so whether it may be pressed is asked
        // here.
        if (btnChat->interactable) OnClickBtnChat();
    });
    btnNewMsg->Owner().SetActive(false);
    const bool canChat = GameConfigManager::Instance()->tableGlobal.enableChat == 1;
    btnChat->Owner().SetActive(canChat);
    inputChat->Owner().SetActive(canChat);
}

void ChatController::Init(const std::any&) {
    const auto ask = [] {
        GameSocketManager::Instance()->EmitTeamGetCurrentMsg();
        GameSocketManager::Instance()->EmitGetUserRequestTime();
    };
    // A second Init would otherwise leave two routines asking side by side.
    Stop(asking);
    asking = MonoExtensions::Every(this, 5, ask);
}

void ChatController::ResetData() {
    messageDatas.clear();
    ShowMessages();
    if (IsAwake() && SocialManager::Instance()->IsJoinTeam()) Init({});
}

void ChatController::ShowMessages() {
    scrollMsg->SetCount(static_cast<int>(messageDatas.size()));
    empty->SetActive(messageDatas.empty());
}

void ChatController::ScrollToEnd(float offset) {
    scrollMsg->ScrollTo(scrollMsg->Count() - 1, offset);
    btnNewMsg->Owner().SetActive(false);
}

void ChatController::OnGetCurrentMsgEvent(const std::vector<MessageData>& messages) {
    // The answer is there, so the repeated question from Init ends.
    Stop(asking);
    if (const std::string lost = SentLines::TakeLost(messages); !lost.empty()) {
        const std::string& begun = inputChat->Get();
        // Lost lines go in front of what is being typed: "hello" and "bye" become "hello bye".
        inputChat->SetText(begun.empty() ? lost : lost + ' ' + begun);
    }
    messageDatas.clear();
    std::ranges::copy_if(messages, std::back_inserter(messageDatas), IsForMe);
    empty->SetActive(messageDatas.empty());
    // The callback outlives this call and reads messageDatas whenever a row is made, so the index
    // has to fit the list as it is then.
    scrollMsg->Init(static_cast<int>(messageDatas.size()), [this](LoopList& list, int index) -> Ref<SceneObject> {
        const MessageData& message = messageDatas[static_cast<std::size_t>(index)];
        const Look* look = FirstWhere(looks, &Look::type, message.request_type);
        if (!look) return {};
        // Somebody else's chat line gets "msg_chat_item_guest", the player's own "msg_chat_item".
        const auto row = list.NewRow(std::string(look->row) + (look->hasGuest && !IsMine(message) ? "_guest" : ""));
        row->Get<MessageItemBase>()->Init(message);
        return row;
    });
    ScrollToEnd();
}

void ChatController::OnNewMsgRecieveEvent(const MessageData& message) {
    if (!IsForMe(message)) return;
    // A request that is already listed is replaced where it stands, so its progress doesn't add
    // rows. Other entries are always appended.
    const int known = IsRequest(message) ? IndexOf(message.request_id) : -1;
    if (known >= 0)
        messageDatas[static_cast<std::size_t>(known)] = message;
    else
        messageDatas.push_back(message);
    if (IsRequest(message)) TrackRequest(message, known < 0);
    // The count must include the new entry before the code below scrolls to the last row or
    // measures it.
    ShowMessages();
    const bool isLine = message.request_type == MESSAGE_TYPE::CHAT;
    if (IsMine(message)) {
        ScrollToEnd(10);
        if (isLine) {
            SentLines::Strike(message.msg);
            const int seconds = GameConfigManager::Instance()->tableSocial.timeBlockChatMsg;
            restChat->RestUntil(TimeUtils::StableServerTime() + seconds);
        }
    } else if (known < 0) {
        // Somebody else's entry doesn't move the list, so that the player can go on reading; at
        // most the button appears.
        NeedShowNewMsg();
    }
    if (isLine)
        GameAnalyticManager::TrackEvent("TeamChat", {{"user_id", DataLoginUtils::SyncUserId()}, {"team_id", TeamId()}});
}

/// The last one can't be seen whole.
void ChatController::NeedShowNewMsg() {
    const int last = scrollMsg->Count() - 1;
    // Rows further down have a lower y, and one unit is allowed for. In a list 600 high, a last
    // row at -600.5 still counts as in view, one at -640 doesn't.
    const bool isAtEnd = scrollMsg->Row(last) && scrollMsg->RowRect(last).y > -scrollMsg->Owner().Size().y - 1;
    // An empty list gives -1 for `last` and hides the button.
    btnNewMsg->Owner().SetActive(last >= 0 && !isAtEnd);
}

int ChatController::IndexOf(int requestId) const {
    const auto found = std::ranges::find(messageDatas, requestId, &MessageData::request_id);
    return found == messageDatas.end() ? -1 : static_cast<int>(found - messageDatas.begin());
}

Ref<MessageItemBase> ChatController::RowOf(int requestId) const {
    // An id without an entry is passed on as -1.
    const auto row = scrollMsg->Row(IndexOf(requestId));
    return row ? row->Get<MessageItemBase>() : nullptr;
}

void ChatController::OnAcceptItemResult(const MessageData& message) {
    // An entry can be listed without having a row at the moment. Then neither the tip nor the
    // animation is shown, but MessageHelpItem still hears the answer.
    const Ref<MessageItemBase> row = RowOf(message.request_id);
    const bool isRefused = message.msg_error == 1;
    MessageHelpItem::HearAnswer(message.request_id, isRefused);
    if (isRefused) {
        scrollMsg->Refresh();
        if (row) SocialTips::Tell(*scrollMsg, message.msg);
    } else if (row) {
        row->PlayAnimation();
    }
}

void ChatController::OnTeamHasRemoveEvent(const std::vector<int>& ids) {
    for (const int id : ids)
        if (const int index = IndexOf(id); index >= 0) messageDatas.erase(messageDatas.begin() + index);
    ShowMessages();
}

void ChatController::OnClickBtnChat() {
    AudioManager::PlaySoundBtn();
    if (!TeamLine::IsOpenAt(*btnChat)) return;
    constexpr std::size_t longest = 299;
    // The words are filtered before the checks, so the length is measured on the very text that is
    // sent.
    const std::string line = WordFilterManager::Replace(inputChat->Get());
    if (line.empty()) return SocialTips::Tell(*btnChat, "Social/TipText_Chat_Msg_Input");
    // Counted in UTF-16 units, so that an emoji outside the basic plane takes two of the 299.
    if (Utf16Length(line) > longest) return SocialTips::Tell(*btnChat, "Social/TipText_Chat_Msg_Long");
    GameSocketManager::Instance()->SendChatMsg(line);
    SentLines::Add(line, messageDatas);
    inputChat->SetText("");
}

/// Bad words go while the player still types, a word at a time.
void ChatController::OnUpdate() {
    elapsedFilterTime += Clock::RealDelta();
    // The time runs on while nobody types, so the first space after a pause filters at once, and
    // the next one only after another 1.5 seconds. Waiting for a space leaves a half-written word
    // alone.
    if (!isTyping || elapsedFilterTime < 1.5 || !inputChat->Get().ends_with(' ')) return;
    elapsedFilterTime = 0;
    const std::string line = WordFilterManager::Replace(inputChat->Get());
    if (line != inputChat->Get()) inputChat->SetText(line);  // which moves the caret
}

void ChatController::OnClickBtnAskHeart() {
    AudioManager::PlaySoundBtn();
    if (TeamLine::IsOpenAt(*btnAskHeart)) GameSocketManager::Instance()->SendRequestHearts();
}

void ChatController::OnClickBtnAskBoost() {
    AudioManager::PlaySoundBtn();
    if (!TeamLine::IsOpenAt(*btnAskBoost)) return;
    // It captures nothing, so it needs nothing of this controller when the player has chosen.
    const ChooseBoostController::OnSend send = [](BOOST_TYPE booster) {
        if (!TeamLine::IsOpen()) return UIUtils::NoInternetNotice();  // lost while the player chose
        GameSocketManager::Instance()->SendRequestBoost(static_cast<int>(booster));
    };
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIChooseBoost, {.args = send});
}
