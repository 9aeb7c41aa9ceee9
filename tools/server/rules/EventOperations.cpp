/*
 * Answers the game's requests about the weekly event: which one is on, how players and teams
 * stand, what can be won, and what a run has scored. The handlers that read go through Played,
 * which has the other players' runs entered before a board is looked at; those that name an event
 * go through Named as well, which refuses one that isn't current. A run that comes in has to pass
 * Check before it gets its own row in event_runs. The totals of the restaurants are summed from
 * these rows on request, so a row too many would count at once.
 */
#include <climits>

#include "engine/time/DateTimeUtils.h"
#include "server/rules/Operation.h"
#include "server/rules/OtherPlayers.h"
#include "server/rules/Teams.h"
#include "server/rules/WeeklyEvent.h"

using DateTimeUtils::ToStringFormatExact;
using WeeklyEvent::Board;

namespace {

constexpr int pageSize = 20;

/// The events whose runs of the other players are on the boards.
WeeklyEvent::Week Played(ServerState& state) {
    const WeeklyEvent::Week event = WeeklyEvent::Current(state);
    // This has to come before any board is read, or the places could lack runs of the other
    // players.
    OtherPlayers::PlayEvent(state, event);
    return event;
}

/// The places of a board from `offset` on, in the words of the game.
JsonValue::List Places(ServerState& state, int event, int restaurant, Board board, int most, int offset) {
    // Teams and accounts have different columns, so each kind of board picks its own under the
    // names the game reads. The empty avatar_url gives the rows of teams that field, too.
    const std::string who = board == Board::Team
                                ? "id AS team_id, name, avatar_id, '' AS avatar_url FROM ranks JOIN teams"
                                : "id AS user_id, name AS fullname, avatar_id, avatar_url FROM ranks JOIN accounts";
    // Standings has to yield the columns who, points and rank. The event, the restaurant and the
    // time are bound as ?1 to ?3, so limit and offset follow as ?4 and ?5. Equal ranks are ordered
    // by id, or a tie could put somebody on two pages and leave out another.
    const std::string places = "WITH ranks AS (" + WeeklyEvent::Standings(board) + ") SELECT rank, points AS score, " +
                               who + " ON id = who ORDER BY rank, id LIMIT ?4 OFFSET ?5";
    return state.db.Rows(places, {event, restaurant, state.Time(), most, offset});
}

JsonValue ThisWeek(Request& request) {
    ServerState& state = request.state;
    const WeeklyEvent::Week event = Played(state);
    // The sum goes out as text, "0" when there are no runs. Runs dated later than now don't count
    // yet.
    constexpr const char* total = R"(
        SELECT CAST(IFNULL(SUM(score), 0) AS TEXT) FROM event_runs
        WHERE event = ?1 AND restaurant = ?2 AND time <= ?3)";
    JsonValue::List restaurants;
    JsonValue record = JsonValue::Object{{"id", event.id},
                                         {"time_server", state.Time()},
                                         {"time_from", ToStringFormatExact(event.from)},
                                         {"time_to", ToStringFormatExact(event.to)}};
    for (std::size_t i = 0; i < event.restaurants.size(); ++i) {
        const int restaurant = event.restaurants[i];
        restaurants.push_back(std::to_string(restaurant));
        // The fields are numbered by position, not by restaurant: lead_0 and total_0 belong to the
        // first entry of rest_ids.
        const std::string place = std::to_string(i);
        // One place from offset 0 is the leader; in a tie it is the one with the lowest id.
        JsonValue::List best = Places(state, event.id, restaurant, Board::Best, 1, 0);
        for (const char* number : {"user_id", "avatar_id"})  // are texts in this record
            if (!best.empty()) best[0].Set(number, best[0][number].Text());
        record.Set("lead_" + place, best.empty() ? "" : ToText(best[0]));
        record.Set("total_" + place, state.db.Value(total, {event.id, restaurant, state.Time()}));
    }
    record.Set("rest_ids", ToText(restaurants));
    record.Set("mess_end", "");
    return record;
}

/// The form has to mean the event of this week.
WeeklyEvent::Week Named(const Request& request) {
    const WeeklyEvent::Week event = Played(request.state);
    // A form without a readable event_id is refused by Number already, as not understood rather
    // than as over.
    if (request.form.Number("event_id") != event.id) throw Refusal(Reason::EventIsOver);
    return event;
}

JsonValue Mine(Request& request) {
    ServerState& state = request.state;
    const WeeklyEvent::Week event = Named(request);
    const int team = Teams::Of(state, request.user);
    JsonValue all = JsonValue::Object();
    for (const int restaurant : event.restaurants) {
        const auto find = [&](Board board, int who) {
            return WeeklyEvent::Find(state, event.id, restaurant, board, who);
        };
        const auto best = find(Board::Best, request.user), total = find(Board::Total, request.user);
        // A player may have a standing where the team has none; the default one stands in then, so
        // that the record keeps all its fields.
        const auto ofTeam = find(Board::Team, team).value_or(WeeklyEvent::Standing());
        // A restaurant without a standing of the player is left out of the answer, not sent with
        // zeros.
        if (!best || !total) continue;
        all.Set(std::to_string(restaurant), ToText(JsonValue::Object{{"idRes", restaurant},
                                                                     {"rank_best", best->rank},
                                                                     {"best_score", best->score},
                                                                     {"rank_total", total->rank},
                                                                     {"total_score", total->score},
                                                                     {"team_rank", ofTeam.rank},
                                                                     {"team_score", ofTeam.score}}));
    }
    return all;
}

JsonValue Rewards(Request& request) {
    Named(request);
    const int board = request.form.Number("rank_type", 0, 2);
    // The ids just count the rows of this answer from 1, in the order of the content. They name no
    // reward beyond it.
    JsonValue::List rows;
    for (const EventReward& reward : request.state.content.eventRewards)
        if (reward.board == board)
            rows.push_back(JsonValue::Object{{"id", static_cast<int>(rows.size()) + 1},
                                             {"rank_type", board},
                                             {"rank_from", reward.from},
                                             {"rank_to", reward.to},
                                             {"trophy_type", reward.trophy},
                                             {"reward_gift", ToJson(reward.gift)},
                                             {"has_all_boost", reward.allBoosters}});
    return rows;
}

template <Board board>
JsonValue Page(Request& request) {
    // Pages count from 0: page 2 skips 40 places and gives the next 20. The upper bound keeps page
    // * pageSize within int: 107374182 * 20 is 2147483640.
    const int event = Named(request).id, page = request.form.Number("page", 0, INT_MAX / pageSize);
    return Places(request.state, event, request.form.Number("rest_id"), board, pageSize, page * pageSize);
}

/// A run as the game queues it.
struct Run {
    // A session of 0 means that the run has no number. The restaurant is res_id here, while the
    // form of a single run calls it rest_id.
    int id_session = 0, event_id = 0, res_id = 0, score = 0;
    void Fields(auto& f) { f("id_session", id_session)("event_id", event_id)("res_id", res_id)("score", score); }
};

/// A hundred times what somebody who plays well for two hours without a pause gets.
constexpr int mostOfRun = 10'000'000;

void Check(const Run& run, const ServerState& state) {
    const WeeklyEvent::Week event = WeeklyEvent::Current(state);
    // A run may still come in after the end of its event, up to and including the grace time, as
    // long as Current still gives that event.
    if (run.event_id != event.id || state.clock() - event.to > WeeklyEvent::grace) throw Refusal(Reason::EventIsOver);
    // Both limits are allowed themselves: a score of 0 passes, and so does one of 10000000.
    if (std::ranges::count(event.restaurants, run.res_id) == 0 || run.score < 0 || run.score > mostOfRun)
        throw Refusal(Reason::NotUnderstood);
}

/// Without an answer the game sends a run again, with all that wait. It is there already if that answer got lost, or if
/// the first request comes last. One without a number is known for a minute: another run may bring as much.
bool IsThere(const Request& request, const Run& run) {
    // The update looks for the run and numbers it in one go. Say a row with 500 points has no
    // number and the same run comes as session 7 within a minute: the row becomes 7, and from then
    // on 7 is recognised however late it comes again. Session 8 with 500 points doesn't match that
    // row. NULL sorts last in descending order, so a row that has the number already is preferred
    // to one without.
    constexpr const char* same = R"(
        UPDATE event_runs SET session = NULLIF(?1, 0) WHERE id = (
            SELECT id FROM event_runs WHERE event = ?2 AND restaurant = ?3 AND account = ?4 AND score = ?5
                AND device = ?6 AND (session = ?1 OR (session IS NULL AND time >= ?7))
            ORDER BY session DESC LIMIT 1))";
    return request.state.db.Do(same, {run.id_session, run.event_id, run.res_id, request.user, run.score, request.device,
                                      request.state.Time(-60)}) > 0;
}

void Keep(const Request& request, const Run& run) {
    // The team is written down as it is at this moment, so the row doesn't follow a player who
    // changes teams later. Session 0 becomes NULL, which is what IsThere looks for in runs without
    // a number.
    constexpr const char* add = R"(
        INSERT INTO event_runs (event, restaurant, account, team, score, time, device, session)
        VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, NULLIF(?8, 0)))";
    request.state.db.Do(add, {run.event_id, run.res_id, request.user, Teams::Of(request.state, request.user), run.score,
                              request.state.Time(), request.device, run.id_session});
}

JsonValue Add(Request& request) {
    const Form& form = request.form;
    const Run run{.id_session = form.Has("id_session") ? form.Number("id_session") : 0,
                  .event_id = form.Number("event_id"),
                  .res_id = form.Number("rest_id"),
                  .score = form.Number("score")};
    Check(run, request.state);
    if (run.id_session == 0 || !IsThere(request, run)) Keep(request, run);
    // The answer is the same whether the run was stored now or known before, so a game that sends
    // it again can take it as done.
    return JsonValue::Object{{"rest_id", run.res_id}, {"event_id", run.event_id}, {"score", run.score}};
}

JsonValue AddMany(Request& request) {
    return TakeQueued<Run>(request, [&](const Run& run) {
        // Check comes first for each run of the queue, so a refused one is neither looked up nor
        // stored.
        Check(run, request.state);
        if (!IsThere(request, run)) Keep(request, run);
    });
}

// ThisWeek is the one that is open to everybody, and it doesn't use request.user. Handlers such as
// Mine and Add do.
constexpr Operation operations[]{
    {"event_get_event_this_week", ThisWeek, Operation::For::Everybody},
    {"event_rank_get_me", Mine},
    {"event_get_reward", Rewards},
    {"event_rank_get_global_best_score", Page<Board::Best>},
    {"event_rank_get_global_total_score", Page<Board::Total>},
    {"event_rank_get_team_total_score", Page<Board::Team>},
    {"event_user_send_score", Add},
    {"event_user_send_score_multi", AddMany},
};

}  // namespace

std::span<const Operation> EventOperations() { return operations; }
