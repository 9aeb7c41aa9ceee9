/*
 * Takes what the team's server sends and passes it on through EventManager. GameSocketManager
 * attaches the rows of teamReplies to its socket; a handler gets the event's name and the reply,
 * checks the status where it matters, parses the text under "data" with Read, and raises its
 * event. What can't be read or isn't known is logged by Drop and goes no further. HearOfHelp also
 * books the cost and the coins of a help, and AskRequestTime sends a question instead of raising
 * an event.
 */
#include "backend/socket/TeamReplies.h"

#include <optional>

#include "backend/socket/GameSocketManager.h"
#include "backend/socket/MessageData.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/core/EventManager.h"

namespace {

/// Says what came to nothing: nobody would find out otherwise why a line doesn't appear.
void Drop(const std::string& what, const std::string& why) { Log::Warning(what + " is dropped: " + why); }

bool IsSuccess(const JsonValue& reply) { return reply["status"] == JsonValue(0); }

/// The same, and a refusal is logged.
bool IsGranted(const char* event, const JsonValue& reply) {
    if (IsSuccess(reply)) return true;
    Drop(event, "it is refused with the status " + ToText(reply["status"]) + " " + reply["msg"].Text());
    return false;
}

/// None when it brings nothing, or nothing that can be read.
template <class T>
std::optional<T> Read(const char* event, const JsonValue& reply) {
    // The payload is JSON in a text of its own, so it has to be parsed once more.
    const std::string text = reply["data"].Text();
    try {
        if (!text.empty() && text != "{}") return FromJson<T>(text);
        Drop(event, "it is empty");
    } catch (const Error& error) {
        Drop(event, error.what());
    }
    return {};
}

/// Whether the game has a row for it in the chat.
bool IsKnown(const std::string& what, const MessageData& message) {
    // A number outside MESSAGE_TYPE, such as 12, has no name.
    if (!NameOf(message.request_type).empty()) return true;
    Drop(what, "its request_type " + std::to_string(static_cast<int>(message.request_type)) + " is unknown");
    return false;
}

/// An entry of the chat.
std::optional<MessageData> ReadMessage(const char* event, const JsonValue& reply) {
    const std::optional<MessageData> message = Read<MessageData>(event, reply);
    if (!message || !IsKnown(event, *message)) return {};
    // A missing field leaves request_type at its default, CHAT, so only the raw text can tell it
    // from a real chat line.
    if (!ParseJson(reply["data"].Text())["request_type"])
        Log::Warning(std::string(event) + " names no request_type, so it counts as a chat line");
    return message;
}

/// What helping a team mate costs and brings.
struct Help {
    // A member pointer, since the amount is looked up in GameConfigManager's table when the help
    // is booked.
    int TableSocial::*coins;
    bool givesBooster;
};
constexpr Help life{&TableSocial::helpCoinRewards, false}, booster{&TableSocial::helpBoostCoinRewards, true};

template <const Help& help>
void HearOfHelp(const char* event, const JsonValue& reply) {
    // Read before the status is looked at, since a failed help raises its event too and needs the
    // message for it.
    std::optional<MessageData> message = Read<MessageData>(event, reply);
    if (!message) return;
    if (IsSuccess(reply)) {
        CurrencyCause given, earned;  // a life is given without a report
        if (help.givesBooster) {
            given = {.reason = EVENT_NAME::SOCIAL_HELP, .mailLocation = "HELP_SOCIAL"};
            earned = {.reason = EVENT_NAME::SOCIAL_HELP, .location = CURRENCY_CHANGE_LOCATION::MAP};
            // Takes one booster of the type that was asked for; for a life nothing is taken here.
            DataManager::GetDataModel().currency.MinusBooster(static_cast<BOOST_TYPE>(message->object_type), 1, given);
        }
        DataManager::Instance()->GetNewestResData().AddCoin(GameConfigManager::Instance()->tableSocial.*help.coins,
                                                            earned);
        Fenced(Settings::Flush);
    } else {
        // Nothing is booked, and the mark lets listeners tell this from a help that went through.
        message->msg_error = 1;
    }
    EventManager::RaiseAcceptItemEvent(*message);
}

void AskRequestTime(const char*, const JsonValue&) { GameSocketManager::Instance()->EmitGetUserRequestTime(); }

void HearLine(const char* event, const JsonValue& reply) {
    if (!IsGranted(event, reply)) return;
    if (const auto message = ReadMessage(event, reply)) EventManager::RaiseNewMsgRecieveEvent(*message);
}

void HearChange(const char* event, const JsonValue& reply) {
    // Unlike in HearLine the status isn't looked at: readable data is enough.
    if (const auto message = ReadMessage(event, reply)) EventManager::RaiseNewMsgRecieveEvent(*message);
}

void HearAll(const char* event, const JsonValue& reply) {
    if (!IsGranted(event, reply)) return;
    auto messages = Read<std::vector<MessageData>>(event, reply);
    if (!messages) return;
    const std::string entry = "an entry of " + std::string(event);
    // Only the unknown entries go; the rest is raised, even when the list has become empty.
    std::erase_if(*messages, [&entry](const MessageData& message) { return !IsKnown(entry, message); });
    EventManager::RaiseGetChatCurrentMsgEvent(*messages);
}

void HearRemoved(const char* event, const JsonValue& reply) {
    if (const auto ids = Read<std::vector<int>>(event, reply)) EventManager::RaiseTeamHasRemoveEvent(*ids);
}

void HearRequestTime(const char* event, const JsonValue& reply) {
    // The times lie two levels deep: the text under "data" holds an object with a "data" text of
    // its own.
    const auto outer = Read<JsonValue>(event, reply);
    const auto times = outer ? Read<JsonValue>(event, *outer) : std::nullopt;
    if (!times) return;
    const auto at = [&](const char* name, DateTime otherwise) {
        const std::string text = (*times)[name].Text();
        if (text.empty()) return otherwise;
        DateTime time;
        DateTimeUtils::TryParseExactFormat(text, time);
        return time;
    };
    // Worked out first because it stands in for the others: an empty "boost" gets the server's
    // time, and if "time_server" is empty as well, that of Clock::UtcNow.
    const DateTime server = at("time_server", Clock::UtcNow());
    EventManager::RaiseGetTimeRequestEvent(at("boost", server), at("heart", server), server);
}

void Ignore(const char*, const JsonValue&) {}

}  // namespace

// The size has to match the rows: SubscribeSocialEvent walks all 14, so a row taken out without
// lowering it would leave an entry with no name and no handler.
const TeamReply teamReplies[14] = {
    {"team_accept_request_heart_result", HearOfHelp<life>},
    {"team_accept_request_boost_result", HearOfHelp<booster>},
    {"team_send_request_heart_result", AskRequestTime},
    {"team_send_request_boost_result", AskRequestTime},
    {"team_join_topic_result", Ignore},
    {"team_leave_topic_result", Ignore},
    {"team_chat_send_message_result", HearLine},
    {"team_has_request_change_result", HearChange},
    {"team_get_current_message_result", HearAll},
    {"team_accept_request_join_result",
     [](const char*, const JsonValue&) { EventManager::RaiseAcceptOrRejectEvent(true); }},
    {"team_reject_request_join_result",
     [](const char*, const JsonValue&) { EventManager::RaiseAcceptOrRejectEvent(false); }},
    {"team_has_request_remove_result", HearRemoved},
    {"team_user_request_time_result", HearRequestTime},
    {"team_edit_result", [](const char*, const JsonValue&) { EventManager::RaiseOnTeamEditEvent(); }},
};
