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

bool IsSuccess(const JsonValue& reply) { return reply["status"] == JsonValue(0); }

/// None when it brings nothing, or nothing that can be read.
template <class T>
std::optional<T> Read(const JsonValue& reply) {
    const std::string text = reply["data"].Text();
    if (text.empty() || text == "{}") return {};
    try {
        return FromJson<T>(text);
    } catch (const Error&) {
        return {};
    }
}

/// What helping a team mate costs and brings.
struct Help {
    int TableSocial::*coins;
    bool givesBooster;
};
constexpr Help life{&TableSocial::helpCoinRewards, false}, booster{&TableSocial::helpBoostCoinRewards, true};

template <const Help& help>
void HearOfHelp(const JsonValue& reply) {
    std::optional<MessageData> message = Read<MessageData>(reply);
    if (!message) return;
    if (IsSuccess(reply)) {
        CurrencyCause given, earned;  // a life is given without a report
        if (help.givesBooster) {
            given = {.reason = EVENT_NAME::SOCIAL_HELP, .mailLocation = "HELP_SOCIAL"};
            earned = {.reason = EVENT_NAME::SOCIAL_HELP, .location = CURRENCY_CHANGE_LOCATION::MAP};
            DataManager::GetDataModel().currency.MinusBooster(static_cast<BOOST_TYPE>(message->object_type), 1, given);
        }
        DataManager::Instance()->GetNewestResData().AddCoin(GameConfigManager::Instance()->tableSocial.*help.coins,
                                                            earned);
        Fenced(Settings::Flush);
    } else {
        message->msg_error = 1;
    }
    EventManager::RaiseAcceptItemEvent(*message);
}

void AskRequestTime(const JsonValue&) { GameSocketManager::Instance()->EmitGetUserRequestTime(); }

void HearLine(const JsonValue& reply) {
    if (const auto message = Read<MessageData>(reply); message && IsSuccess(reply))
        EventManager::RaiseNewMsgRecieveEvent(*message);
}

void HearChange(const JsonValue& reply) {
    if (const auto message = Read<MessageData>(reply)) EventManager::RaiseNewMsgRecieveEvent(*message);
}

void HearAll(const JsonValue& reply) {
    if (const auto messages = Read<std::vector<MessageData>>(reply); messages && IsSuccess(reply))
        EventManager::RaiseGetChatCurrentMsgEvent(*messages);
}

void HearRemoved(const JsonValue& reply) {
    if (const auto ids = Read<std::vector<int>>(reply)) EventManager::RaiseTeamHasRemoveEvent(*ids);
}

void HearRequestTime(const JsonValue& reply) {
    const auto outer = Read<JsonValue>(reply);
    const auto times = outer ? Read<JsonValue>(*outer) : std::nullopt;
    if (!times) return;
    const auto at = [&](const char* name, DateTime otherwise) {
        const std::string text = (*times)[name].Text();
        if (text.empty()) return otherwise;
        DateTime time;
        DateTimeUtils::TryParseExactFormat(text, time);
        return time;
    };
    const DateTime server = at("time_server", Clock::UtcNow());
    EventManager::RaiseGetTimeRequestEvent(at("boost", server), at("heart", server), server);
}

void Ignore(const JsonValue&) {}

}  // namespace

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
    {"team_accept_request_join_result", [](const JsonValue&) { EventManager::RaiseAcceptOrRejectEvent(true); }},
    {"team_reject_request_join_result", [](const JsonValue&) { EventManager::RaiseAcceptOrRejectEvent(false); }},
    {"team_has_request_remove_result", HearRemoved},
    {"team_user_request_time_result", HearRequestTime},
    {"team_edit_result", [](const JsonValue&) { EventManager::RaiseOnTeamEditEvent(); }},
};
