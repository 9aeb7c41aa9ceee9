/*
 * Stores and removes what a team says and asks for, and queues a matching event for each change.
 * The events only gather in the state's news here; the backend sends them once the change is
 * committed.
 */
#include "server/rules/Chat.h"

namespace Chat {

JsonValue Find(ServerState& state, int message) {
    return state.db.Row("SELECT * FROM chat WHERE request_id = ?1", {message});
}

void Post(ServerState& state, const Message& message) {
    constexpr const char* add = R"(
        INSERT INTO messages (team, account, kind, msg, booster, wanted, time, expires)
        VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8))";
    state.db.Do(add, {message.team, message.account, static_cast<int>(message.kind), message.text, message.booster,
                      message.wanted, state.Time(), message.end});
    // Read back through Find, so that listeners get the same record that a later look-up gives.
    const JsonValue told = Find(state, static_cast<int>(state.db.LastId()));
    // Only the owner hears of a request to join; everything else goes to the whole team.
    if (message.kind == MESSAGE_TYPE::REQUEST_JOIN) {
        const JsonValue owner = state.db.Value("SELECT owner FROM teams WHERE id = ?1", {message.team});
        return state.news.push_back({.account = owner.Int(), .event = "team_has_request_change_result", .data = told});
    }
    // Hearts and boosters are announced as requests, any other kind as chat.
    const bool isRequest = message.kind == MESSAGE_TYPE::HEART || message.kind == MESSAGE_TYPE::BOOST;
    state.news.push_back({.team = message.team,
                          .event = isRequest ? "team_has_request_change_result" : "team_chat_send_message_result",
                          .data = told});
}

int RequestToJoin(ServerState& state, int account, int team) {
    const JsonValue found =
        state.db.Value("SELECT message FROM applicants WHERE account = ?1 AND team = ?2", {account, team});
    return found ? found.Int() : 0;
}

void Remove(ServerState& state, int team, const std::vector<int>& messages) {
    for (const int message : messages) state.db.Do("DELETE FROM messages WHERE id = ?1", {message});
    // One event names all the messages, and it is queued even when the list is empty.
    state.news.push_back({.team = team, .event = "team_has_request_remove_result", .data = ToJsonValue(messages)});
}

}  // namespace Chat
