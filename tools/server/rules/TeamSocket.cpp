/*
 * Carries the team chat over open connections. Hear looks up an event by its name, runs its answer
 * in a transaction and replies to the sender; TellNews then passes on what the answers left in
 * state.news. A connection must first say who it is with user_connect_socket, and hears a team's
 * news only after team_join_topic. Answers refuse by throwing, which drops their news as well.
 */
#include "server/rules/TeamSocket.h"

#include "engine/base/FirstWhere.h"
#include "engine/base/Text.h"
#include "server/rules/Accounts.h"
#include "server/rules/HelpRequests.h"
#include "server/rules/Refusal.h"
#include "server/rules/Teams.h"

namespace {

JsonValue Reply(int status, const std::string& msg, JsonValue data) {
    return JsonValue::Object{{"status", status}, {"msg", msg}, {"data", std::move(data)}};
}

// A missing value, one of another kind, or one beyond an int such as 3000000000 is refused instead
// of being cut down to a wrong id.
int Number(const JsonValue& payload, std::string_view name) {
    const JsonValue& number = payload[name];
    if (!number.Is(JsonValue::Kind::Integer) || !std::in_range<int>(number.Int64()))
        throw Refusal(Reason::NotUnderstood);
    return number.Int();
}

JsonValue LastMessages(ServerState& state, int user) {
    // Only the owner sees who asks to join.
    constexpr const char* last = R"(
        SELECT * FROM (
            SELECT chat.* FROM chat JOIN messages ON messages.id = request_id JOIN teams ON teams.id = team
            WHERE team = ?1 AND (owner = ?2 OR messages.id NOT IN (SELECT message FROM applicants))
            ORDER BY request_id DESC LIMIT 100)
        ORDER BY request_id)";
    return state.db.Rows(last, {Teams::Of(state, user), user});
}

void Say(ServerState& state, int user, const std::string& text) {
    const std::size_t length = Utf16Length(text);
    if (length < 1 || length > 299) throw Refusal(Reason::MessageLength);
    const int team = Teams::Of(state, user);
    if (team == 0) throw Refusal(Reason::NoTeam);
    Chat::Post(state, {.team = team, .account = user, .text = text});
}

}  // namespace

/// What is heard, and what becomes of it. Missing data are no answer: that comes to all members.
struct TeamSocket::Event {
    std::string_view name;
    JsonValue (*answer)(ServerState& state, Connection& from, const JsonValue& payload);
};

// user_connect_socket has to stay first, because Hear recognises it by its position.
const TeamSocket::Event TeamSocket::events[]{
    {"user_connect_socket",
     [](ServerState& state, Connection& from, const JsonValue& payload) -> JsonValue {
         // If the player isn't accepted this throws before the assignment, and the connection
         // stays as it was.
         from.user = Accounts::WhoAsks(state, payload["device_id"].Text(), payload["user_id"].Text());
         return JsonValue::Object();
     }},
    {"user_disconnect_socket",
     [](ServerState&, Connection& from, const JsonValue&) -> JsonValue {
         from.user = from.team = 0;
         return {};
     }},
    {"team_join_topic",
     [](ServerState& state, Connection& from, const JsonValue& payload) -> JsonValue {
         const int team = Teams::Of(state, from.user);
         // The stored membership decides, not the payload: a game that still shows its former team
         // is refused.
         if (team == 0 || payload["team_id"] != JsonValue(team)) throw Refusal(Reason::NoTeam);
         from.team = team;
         return JsonValue::Object();
     }},
    {"team_leave_topic",
     [](ServerState&, Connection& from, const JsonValue& payload) -> JsonValue {
         // Leaving a topic that the connection isn't on changes nothing, so a late request for the
         // old team doesn't cut it off from the new one.
         if (payload["team_id"] == JsonValue(from.team)) from.team = 0;
         return JsonValue::Object();
     }},
    {"team_get_current_message",
     [](ServerState& state, Connection& from, const JsonValue&) { return LastMessages(state, from.user); }},
    {"team_user_request_time",
     [](ServerState& state, Connection& from, const JsonValue&) { return HelpRequests::Times(state, from.user); }},
    {"team_send_request_heart",
     [](ServerState& state, Connection& from, const JsonValue&) -> JsonValue {
         HelpRequests::Ask(state, from.user, MESSAGE_TYPE::HEART);
         return JsonValue::Object();
     }},
    {"team_send_request_boost",
     [](ServerState& state, Connection& from, const JsonValue& payload) -> JsonValue {
         HelpRequests::Ask(state, from.user, MESSAGE_TYPE::BOOST, Number(payload, "boost_id"));
         return JsonValue::Object();
     }},
    {"team_accept_request_heart",
     [](ServerState& state, Connection& from, const JsonValue& payload) {
         return HelpRequests::Help(state, from.user, MESSAGE_TYPE::HEART, Number(payload, "request_id"));
     }},
    {"team_accept_request_boost",
     [](ServerState& state, Connection& from, const JsonValue& payload) {
         return HelpRequests::Help(state, from.user, MESSAGE_TYPE::BOOST, Number(payload, "request_id"));
     }},
    {"team_chat_send_message",
     [](ServerState& state, Connection& from, const JsonValue& payload) -> JsonValue {
         Say(state, from.user, payload["msg"].Text());
         return {};
     }},
};

int TeamSocket::Connect(Listener listener) {
    // The number is raised before use, so each connection gets a fresh one.
    connections[++last] = {std::move(listener)};
    return last;
}

void TeamSocket::Hear(int connection, const std::string& name, const JsonValue& payload) {
    const auto found = connections.find(connection);
    const Event* event = FirstWhere(events, &Event::name, name);
    // Events with an unknown name, or from a connection that is gone, are dropped without a reply.
    if (found == connections.end() || !event) return;
    Connection& from = found->second;
    if (from.user == 0 && event != events) return;  // it has to say first who it is
    JsonValue reply;
    try {
        Transaction transaction(state.db);
        JsonValue data = event->answer(state, from, payload);
        // A Refusal jumps past this line, so what the answer had changed isn't committed.
        transaction.Commit();
        if (!data.Is(JsonValue::Kind::Missing)) reply = Reply(0, "", std::move(data));
    } catch (const Refusal& refusal) {
        // The news tells of changes that didn't take place, and would otherwise go out with
        // TellNews below.
        state.news.clear();
        reply = Reply(1, refusal.what(), refusal.data);
    }
    // The sender gets its own reply before any news that the same event caused.
    if (reply) from.listener(name + "_result", reply);
    TellNews();
}

void TeamSocket::TellNews() {
    // The list is emptied before anybody is told, so news that comes up meanwhile waits for the
    // next call and none is told twice. A listener mustn't remove its connection during this loop.
    for (const ServerState::News& news : std::exchange(state.news, {}))
        for (const auto& [id, connection] : connections) {
            // News for a player reaches all their connections, whatever topic they are on. News
            // for a team needs the topic and a membership that still holds, since somebody may
            // have left or been moved after joining the topic. The database is asked last, only
            // for connections that pass the cheaper tests.
            const bool isMeant = news.account != 0 ? connection.user == news.account
                                                   : connection.team == news.team && connection.user != 0 &&
                                                         Teams::Of(state, connection.user) == news.team;
            if (isMeant) connection.listener(news.event, Reply(0, "", news.data));
        }
}

std::vector<int> TeamSocket::Accounts() const {
    std::vector<int> accounts;
    for (const auto& [id, connection] : connections)
        if (connection.user != 0) accounts.push_back(connection.user);
    return accounts;
}
