/*
 * Plays the accounts that have a skill, as company for the players who have none. Each step first
 * plans reactions to new messages, then keeps up the habits of the connected players' teams, and
 * at last carries out the plans that are due. Plans live only in memory, so the constructor takes
 * up the requests that are still open in the database. An act keeps just numbers and looks
 * everything up again when it runs, because the message or the members may have changed by then.
 */
#include "server/rules/Company.h"

#include <algorithm>

#include "server/rules/HelpRequests.h"
#include "server/rules/Teams.h"

namespace {

constexpr float minute = 60;
constexpr int mostGuests = 12;  // members of a team that a player has founded

/// One of the other players of the team whom the condition picks, 0 for none. ?2 is what the condition asks about.
int Somebody(ServerState& state, int team, const char* condition = "?2 = ?2", int about = 0) {
    // The condition becomes part of the SQL, so it has to be a fixed text of the program; values
    // go in through ?2. The default ?2 = ?2 is true for 0 and gives the second parameter a use.
    const JsonValue found = state.db.Value("SELECT id FROM accounts WHERE team = ?1 AND skill IS NOT NULL AND " +
                                               std::string(condition) + " ORDER BY RANDOM() LIMIT 1",
                                           {team, about});
    return found ? found.Int() : 0;
}

/// What the team hasn't heard yet, or not for the longest time.
void Say(ServerState& state, int account, std::vector<std::string> Talk::*lines) {
    // Somebody found nobody.
    if (account == 0) return;
    const int team = Teams::Of(state, account);
    // The id of the team's latest message with this text, or 0 if it was never said, which makes
    // unsaid lines the smallest.
    const auto lastSaid = [&](const std::string& line) {
        return state.db.Value("SELECT IFNULL(MAX(id), 0) FROM messages WHERE team = ?1 AND msg = ?2", {team, line})
            .Int();
    };
    const JsonValue manner = state.db.Value("SELECT manner FROM accounts WHERE id = ?1", {account});
    std::vector<std::string> all = state.content.talk.at(manner.Text()).*lines;
    // min takes the first of equals, so a random start varies the choice among them. With A last
    // said in message 40 and B and C never, a shift by 0 or 1 picks B and a shift by 2 picks C.
    // Each manner needs at least one line.
    std::ranges::rotate(all, all.begin() + state.random.Range(0, static_cast<int>(all.size()) - 1));
    Chat::Post(state, {.team = team, .account = account, .text = std::ranges::min(all, {}, lastSaid)});
}

/// The owner of a closed team lets the player in who waits.
void LetIn(ServerState& state, int request) {
    const JsonValue message = state.db.Row("SELECT team, account FROM messages WHERE id = ?1", {request});
    // The request may have been taken back while the owner let it wait.
    if (!message) return;
    Teams::Join(state, message["account"].Int(), message["team"].Int());
    state.news.push_back({.account = message["account"].Int(), .event = "team_accept_request_join_result"});
}

/// A line, or now and then a request.
void GoOn(ServerState& state, int team) {
    const int who = Somebody(state, team);
    if (who == 0) return;
    // 1 asks for a heart, 2 for a booster, and anything higher says a line.
    const int luck = state.random.Range(1, 10);
    if (luck > 2) return Say(state, who, &Talk::lines);
    if (luck == 1) return HelpRequests::Ask(state, who, MESSAGE_TYPE::HEART);
    HelpRequests::Ask(state, who, MESSAGE_TYPE::BOOST, state.random.Range(0, static_cast<int>(BOOST_TYPE::GROCERIES)));
}

/// Somebody without duties elsewhere comes, or asks to.
void Visit(ServerState& state, int id) {
    const JsonValue team = Teams::Find(state, id, 0);
    if (!team) return;
    const bool isOpen = team["type"] == JsonValue(0);  // who still waits there asked before it was opened
    // In a closed team those who wait count as if they were let in: 9 members and 3 requests make
    // 12, so nobody else asks.
    if (team["member"].Int() + (isOpen ? 0 : team["request"].Int()) >= mostGuests) return;
    // Owners stay with their teams, and whoever already waits for an answer somewhere doesn't ask
    // again.
    constexpr const char* anybody = R"(
        SELECT id FROM accounts WHERE skill IS NOT NULL AND team <> ?1 AND star >= ?2
            AND id NOT IN (SELECT owner FROM teams) AND id NOT IN (SELECT account FROM applicants)
        ORDER BY RANDOM() LIMIT 1)";
    const JsonValue guest = state.db.Value(anybody, {id, team["require_star"]});
    if (!guest) return;
    if (isOpen) return Teams::Join(state, guest.Int(), id);
    // The guest gives up the former team before asking, and belongs to none while waiting.
    Teams::Leave(state, guest.Int());
    Chat::Post(state, {.team = id, .account = guest.Int(), .kind = MESSAGE_TYPE::REQUEST_JOIN});
}

}  // namespace

// Starting at the highest id keeps HearNew from reacting to old messages. Only open requests of
// real players are taken up again; old chat stays unanswered.
Company::Company(ServerState& state) : seen(state.db.Value("SELECT IFNULL(MAX(id), 0) FROM messages").Int()) {
    constexpr const char* open = R"(
        SELECT messages.* FROM messages JOIN accounts ON accounts.id = account
        WHERE skill IS NULL AND kind IN (?1, ?2, ?3) AND (expires = '' OR expires > ?4))";
    for (const JsonValue& request :
         state.db.Rows(open, {static_cast<int>(MESSAGE_TYPE::HEART), static_cast<int>(MESSAGE_TYPE::BOOST),
                              static_cast<int>(MESSAGE_TYPE::REQUEST_JOIN), state.Time()}))
        ReactTo(state, request);
}

void Company::After(ServerState& state, float least, float most, Act act) {
    plans.push_back({.time = state.clock() + state.random.Range(least, most), .act = std::move(act)});
}

void Company::Habit(ServerState& state, int team, const char* habit, Act act) {
    // KeepHabits runs at every step, so without this test plans would pile up. The next one is
    // made only after the last was taken out, 2 to 5 minutes ahead.
    const auto isIt = [&](const Plan& plan) { return plan.team == team && plan.habit == habit; };
    if (std::ranges::any_of(plans, isIt)) return;
    plans.push_back({state.clock() + state.random.Range(2 * minute, 5 * minute), team, habit, std::move(act)});
}

void Company::ReactTo(ServerState& state, const JsonValue& message) {
    const int id = message["id"].Int(), team = message["team"].Int();
    switch (static_cast<MESSAGE_TYPE>(message["kind"].Int())) {
        case MESSAGE_TYPE::CHAT:
            // From 8 on, the message gets no answer.
            if (state.random.Range(1, 10) <= 7)
                After(state, 5, 20, [team](ServerState& in) { Say(in, Somebody(in, team), &Talk::answers); });
            break;
        case MESSAGE_TYPE::HEART:
        case MESSAGE_TYPE::BOOST:
            // The helps are spread out, 150 seconds apart: the first comes after 20 to 60 seconds,
            // the second after 170 to 210, the third after 320 to 360.
            for (int help = 0; help < message["wanted"].Int(); ++help) {
                const float wait = static_cast<float>(help) * 2.5f * minute;
                After(state, 20 + wait, 60 + wait, [this, id](ServerState& in) { Help(in, id); });
            }
            break;
        case MESSAGE_TYPE::REQUEST_JOIN:
            // Only an owner who is one of the other players is acted for; a real one decides
            // alone.
            if (Somebody(state, team, "id = (SELECT owner FROM teams WHERE id = ?2)", team) != 0)
                After(state, 10, 40, [id](ServerState& in) { LetIn(in, id); });
            break;
        default:
            break;
    }
}

void Company::Help(ServerState& state, int request) {
    const JsonValue message = state.db.Row("SELECT team, kind FROM messages WHERE id = ?1", {request});
    // This also ends the repeated attempts below once the request is gone.
    if (!message) return;
    // Leaves out the one who asked and those who have helped already, so nobody helps twice with
    // the same request.
    constexpr const char* isFree =
        "id NOT IN (SELECT account FROM helps WHERE message = ?2 UNION SELECT account FROM messages WHERE id = ?2)";
    const int helper = Somebody(state, message["team"].Int(), isFree, request);
    if (helper != 0)
        HelpRequests::Help(state, helper, static_cast<MESSAGE_TYPE>(message["kind"].Int()), request);
    else  // perhaps somebody comes to the team
        After(state, 2 * minute, 5 * minute, [this, request](ServerState& in) { Help(in, request); });
}

void Company::HearNew(ServerState& state) {
    constexpr const char* fresh = R"(
        SELECT messages.*, skill FROM messages JOIN accounts ON accounts.id = account
        WHERE messages.id > ?1 ORDER BY messages.id)";
    for (const JsonValue& message : state.db.Rows(fresh, {seen})) {
        // Moves on past the other players' own messages too, though only those of real players,
        // who have no skill, get a reaction.
        seen = message["id"].Int();
        if (!message["skill"]) ReactTo(state, message);
    }
}

void Company::KeepHabits(ServerState& state, int account) {
    const int team = Teams::Of(state, account);
    if (team == 0) return;
    Habit(state, team, "talk", [team](ServerState& in) { GoOn(in, team); });
    // Guests come only while the team's owner is connected; talk goes on for any member.
    if (state.db.Value("SELECT 1 FROM teams WHERE id = ?1 AND owner = ?2", {team, account}))
        Habit(state, team, "visit", [team](ServerState& in) { Visit(in, team); });
}

std::vector<Company::Plan> Company::TakeDue(DateTime now) {
    const auto isLater = [now](const Plan& plan) { return plan.time > now; };
    // Puts the later plans in front and yields the rest: at 100, plans for 90, 130 and 80 become
    // 130 | 90, 80, and the due ones are returned as 80, 90. They are taken out before they run,
    // because acts add new plans to the same list.
    const auto first = std::ranges::stable_partition(plans, isLater).begin();
    std::vector<Plan> due(first, plans.end());
    plans.erase(first, plans.end());
    std::ranges::stable_sort(due, {}, &Plan::time);
    return due;
}

void Company::Step(ServerState& state, const std::vector<int>& connected, bool isInHurry) {
    // Done even when nobody is connected, so that reactions are planned on time; they are carried
    // out once somebody is there.
    HearNew(state);
    if (connected.empty()) return;
    for (const int account : connected) KeepHabits(state, account);
    // In a hurry every plan counts as due, but what these acts plan themselves waits for the next
    // step.
    for (const Plan& plan : TakeDue(isInHurry ? DateTime::Latest() : state.clock())) {
        try {
            plan.act(state);
        } catch (const Refusal&) {
            // Others were faster, or it is too soon.
        }
    }
}
