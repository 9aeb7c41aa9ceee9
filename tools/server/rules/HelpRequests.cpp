/*
 * Lets team mates ask for lives and boosters and help each other. A request is a chat message of
 * the team, help_times holds when an account may ask for that kind again, and helps gets a row for
 * each one who helped. Ask and Help make their checks before they write, and Clear removes
 * requests that are done or over.
 */
#include "server/rules/HelpRequests.h"

#include "engine/base/RowFor.h"
#include "framework/rules/Rewards.h"
#include "server/rules/Mailbox.h"
#include "server/rules/Refusal.h"
#include "server/rules/Teams.h"

namespace {

constexpr double hour = 3600, day = 24 * hour;

struct HelpKind {
    MESSAGE_TYPE kind;
    const char* name;  ///< in the answer about times
    double wait;       ///< from one request to the next
    int wanted;
    const char* count;  ///< what who helps is honoured for
};
// A player may ask for lives again after 4 hours and needs 3 helpers, for a booster after 8 hours
// and needs one.
constexpr HelpKind kinds[]{
    {MESSAGE_TYPE::HEART, "heart", 4 * hour, 3, "UPDATE accounts SET heart_point = heart_point + 1 WHERE id = ?1"},
    {MESSAGE_TYPE::BOOST, "boost", 8 * hour, 1, "UPDATE accounts SET boost_point = boost_point + 1 WHERE id = ?1"},
};

/// Now, when the player may ask at once.
std::string FreeFrom(ServerState& state, int account, MESSAGE_TYPE kind) {
    const JsonValue free = state.db.Value("SELECT free FROM help_times WHERE account = ?1 AND kind = ?2",
                                          {account, static_cast<int>(kind)});
    // Times are compared as text here and below, which works only while their format sorts in
    // order of time. The result is later than now just while the wait lasts, and Ask relies on
    // that.
    return std::max(state.Time(), free.Text());
}

REWARD_TYPE Given(MESSAGE_TYPE kind, int booster) {
    return kind == MESSAGE_TYPE::HEART ? REWARD_TYPE::HEART_ONE
                                       : GameUtils::GetRewardType(static_cast<BOOST_TYPE>(booster));
}

/// None when the player may help.
std::optional<Reason> WhyNot(ServerState& state, int account, const JsonValue& request) {
    if (request["user_id"] == JsonValue(account)) return Reason::YourOwnRequest;
    if (request["accepted_number"].Int() >= request["request_number"].Int()) return Reason::HelpedEnough;
    // At the very second of its end a request is over already.
    if (request["time_expired"].Text() <= state.Time()) return Reason::RequestIsOver;
    if (state.db.Value("SELECT 1 FROM helps WHERE message = ?1 AND account = ?2", {request["request_id"], account}))
        return Reason::HelpedBefore;
    return std::nullopt;
}

}  // namespace

namespace HelpRequests {

JsonValue Times(ServerState& state, int account) {
    JsonValue times = JsonValue::Object{{"time_server", state.Time()}};
    for (const HelpKind& each : kinds) times.Set(each.name, FreeFrom(state, account, each.kind));
    return JsonValue::Object{{"data", std::move(times)}};
}

void Ask(ServerState& state, int account, MESSAGE_TYPE kind, int booster) {
    const HelpKind& help = RowFor(kinds, &HelpKind::kind, kind);
    const int team = Teams::Of(state, account);
    if (team == 0) throw Refusal(Reason::NoTeam);
    if (kind == MESSAGE_TYPE::BOOST && Given(kind, booster) == REWARD_TYPE::COIN) throw Refusal(Reason::NotUnderstood);
    // This is the last check before the wait is written down, so a refused request costs the
    // player no waiting time.
    if (FreeFrom(state, account, kind) > state.Time()) throw Refusal(Reason::AskedTooSoon);
    state.db.Do("INSERT OR REPLACE INTO help_times VALUES (?1, ?2, ?3)",
                {account, static_cast<int>(kind), state.Time(help.wait)});
    // A request stays open for a day, longer than the wait: who asks for lives at 08:00 may ask
    // again at 12:00 while the first still stands.
    Chat::Post(state, {.team = team,
                       .account = account,
                       .kind = kind,
                       .booster = booster,
                       .wanted = help.wanted,
                       .end = state.Time(day)});
}

JsonValue Help(ServerState& state, int account, MESSAGE_TYPE kind, int id) {
    const int team = Teams::Of(state, account);
    // The request has to be of the helper's own team and of this kind. Otherwise it counts as
    // over, just like one that is gone.
    const JsonValue known = state.db.Value("SELECT id FROM messages WHERE id = ?1 AND team = ?2 AND kind = ?3",
                                           {id, team, static_cast<int>(kind)});
    if (!known) throw Refusal(Reason::RequestIsOver);
    JsonValue request = Chat::Find(state, id);
    if (const auto reason = WhyNot(state, account, request)) {
        request.Set("msg", TermOf(*reason));
        throw Refusal(*reason, std::move(request));
    }
    state.db.Do("INSERT INTO helps VALUES (?1, ?2, ?3)", {id, account, state.Time()});
    state.db.Do(RowFor(kinds, &HelpKind::kind, kind).count, {account});
    Mailbox::SendNamed(state, request["user_id"].Int(), "help",
                       {{.type = Given(kind, request["object_type"].Int()), .quantity = 1}});
    // It is read again after the new row in helps, so that the answer and the news to the team
    // show this help.
    request = Chat::Find(state, id);
    state.news.push_back({.team = team, .event = "team_has_request_change_result", .data = request});
    return request;
}

void Clear(ServerState& state) {
    // What has expired goes at once, what has enough helpers a minute after the last help: with
    // the third of three at 10:00:00, from 10:01:00 on. Messages without an end are left alone.
    constexpr const char* done = R"(
        SELECT id, team FROM messages WHERE expires <> '' AND (expires <= ?1
            OR (SELECT COUNT(*) >= wanted AND MAX(helps.time) <= ?2 FROM helps WHERE message = messages.id)))";
    for (const JsonValue& request : state.db.Rows(done, {state.Time(), state.Time(-60)}))
        Chat::Remove(state, request["team"].Int(), {request["id"].Int()});
}

}  // namespace HelpRequests
