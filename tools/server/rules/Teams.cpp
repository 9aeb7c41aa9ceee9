/*
 * Changes and looks up which team an account belongs to, a number in its row where 0 means none.
 * Joining runs through leaving, so an open request and the old team are dealt with before the new
 * number is written. Joins, and departures that leave members behind, are posted to the chat of
 * the team concerned.
 */
#include "server/rules/Teams.h"

#include "server/rules/Accounts.h"
#include "server/rules/Chat.h"

namespace Teams {

JsonValue::List List(ServerState& state, int asker, const std::string& which, JsonValue::List values) {
    values.insert(values.begin(), asker);
    // The inner query makes join_status a column, so the condition may use it too. The first match
    // wins: the asker's own team gives 0 even if a request to it exists.
    const std::string teams = R"(
        SELECT * FROM (SELECT *, CASE WHEN id = (SELECT team FROM accounts WHERE id = ?1) THEN 0
                                      WHEN id IN (SELECT team FROM applicants WHERE account = ?1) THEN 1
                                      ELSE -1 END AS join_status FROM team_records) WHERE )";
    return state.db.Rows(teams + which, values);
}

JsonValue Find(ServerState& state, int team, int asker) {
    const JsonValue::List found = List(state, asker, "id = ?2", {team});
    return found.empty() ? JsonValue() : found[0];
}

int Of(ServerState& state, int account) {
    return state.db.Value("SELECT team FROM accounts WHERE id = ?1", {account}).Int();
}

bool IsFull(ServerState& state, int team) {
    return state.db.Value("SELECT COUNT(*) FROM accounts WHERE team = ?1", {team}).Int() >=
           state.content.tableSocial.totalMemberInTeam;
}

static void Tell(ServerState& state, int team, int account, MESSAGE_TYPE kind, const std::string& term) {
    const std::string text = Accounts::NameOf(state, account) + ' ' + state.content.Text(term);
    Chat::Post(state, {.team = team, .account = account, .kind = kind, .text = text});
}

/// Only one request is open at a time.
static void TakeRequestBack(ServerState& state, int account) {
    const JsonValue request = state.db.Row("SELECT message, team FROM applicants WHERE account = ?1", {account});
    if (request) Chat::Remove(state, request["team"].Int(), {request["message"].Int()});
}

void Leave(ServerState& state, int account) {
    TakeRequestBack(state, account);
    const int team = Of(state, account);
    if (team == 0) return;
    Database& db = state.db;
    db.Do("UPDATE accounts SET team = 0 WHERE id = ?1", {account});
    // The leaver already has team 0 here, so he can't follow himself. Equal stars go to the lower
    // id: of accounts 4 and 9 with 50 stars each, 4 is taken.
    const JsonValue next = db.Value("SELECT id FROM accounts WHERE team = ?1 ORDER BY star DESC, id LIMIT 1", {team});
    if (!next) {
        db.Do("DELETE FROM messages WHERE team = ?1", {team});
        db.Do("DELETE FROM teams WHERE id = ?1", {team});
        return;
    }
    // Changes nothing unless the leaver was the owner.
    db.Do("UPDATE teams SET owner = ?1 WHERE id = ?2 AND owner = ?3", {next, team, account});
    Tell(state, team, account, MESSAGE_TYPE::MEMBER_LEFT, "Server/left");
}

void Join(ServerState& state, int account, int team) {
    // Checked before leaving, so that a refused player keeps his old team and his open request.
    if (IsFull(state, team)) throw Refusal(Reason::TeamIsFull);
    Leave(state, account);
    state.db.Do("UPDATE accounts SET team = ?1 WHERE id = ?2", {team, account});
    Tell(state, team, account, MESSAGE_TYPE::MEMBER_JOIN, "Server/joined");
}

}  // namespace Teams
