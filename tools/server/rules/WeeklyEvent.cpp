/*
 * Works out the current week from the clock, ranks the stored runs in SQL and turns final places
 * into rewards. Standings builds the query that Find narrows to one player or team, and Reward
 * asks Find for each restaurant the player ran in. Places are computed anew from the runs at each
 * call.
 */
#include "server/rules/WeeklyEvent.h"

#include <cmath>

#include "server/rules/Mailbox.h"
#include "server/rules/Teams.h"

namespace WeeklyEvent {

constexpr double day = 24 * 3600, week = 7 * day;

static DateTime Begin(int id) { return DateTime(1970, 1, 5) + id * week; }  // a Monday

Week Current(const ServerState& state) {
    Week current;
    // Counts whole weeks since the first Monday: 10.5 weeks after it the id is 10.
    current.id = static_cast<int>(std::floor((state.clock() - Begin(0)) / week));
    current.from = Begin(current.id);
    // Ends on Sunday at 20:00. The four hours left until Monday still give this id.
    current.to = current.from + (6 * day + 20 * 3600);
    for (const ItemMapConfigure& restaurant : state.content.tableMap.listItemMap)
        if (current.restaurants.size() < 3) current.restaurants.push_back(restaurant.id_map);
    return current;
}

// Runs are summed up per player or team first, then ranked. Equal points share a place and the
// next is skipped: 900, 900, 700 rank 1, 1, 3. The condition on who applies before the ranking, so
// runs without a team take up no place. The order of the expressions must match Board.
std::string Standings(Board board) {
    // The game counts no further.
    constexpr const char* points[]{"account AS who, MAX(score)", "account AS who, MIN(SUM(score), 2147483647)",
                                   "team AS who, MIN(SUM(score), 2147483647)"};
    return std::string("SELECT *, RANK() OVER (ORDER BY points DESC) AS rank FROM (SELECT ") +
           points[static_cast<int>(board)] +
           " AS points FROM event_runs WHERE event = ?1 AND restaurant = ?2 AND time <= ?3 GROUP BY who) WHERE who > 0";
}

std::optional<Standing> Find(ServerState& state, int event, int restaurant, Board board, int who) {
    // The filter stands outside the ranking; inside it, whoever is asked for would come first.
    const JsonValue row = state.db.Row("SELECT rank, points FROM (" + Standings(board) + ") WHERE who = ?4",
                                       {event, restaurant, state.Time(), who});
    if (!row) return std::nullopt;
    return Standing{row["rank"].Int(), row["points"].Int()};
}

std::vector<int> EndedWith(ServerState& state, int account) {
    const Week current = Current(state);
    const bool isOver = state.clock() - current.to > grace;
    std::vector<int> events;
    // The bound is exclusive. In week 10, half an hour after the end it is 10 and week 9 is the
    // latest given; past the grace it is 11, which lets week 10 in.
    for (const JsonValue& row : state.db.Rows("SELECT DISTINCT event FROM event_runs WHERE account = ?1 AND event < ?2",
                                              {account, current.id + (isOver ? 1 : 0)}))
        events.push_back(row["event"].Int());
    return events;
}

/// Adds to what there is of the same kind.
static void Add(const std::vector<GameRewardItem>& more, std::vector<GameRewardItem>& all) {
    for (const GameRewardItem& reward : more) {
        const auto same = std::ranges::find(all, reward.type, &GameRewardItem::type);
        if (same == all.end())
            all.push_back(reward);
        else
            same->quantity += reward.quantity;
    }
}

void Reward(ServerState& state, int event, int account) {
    std::vector<GameRewardItem> won;
    for (const JsonValue& row : state.db.Rows(
             "SELECT DISTINCT restaurant FROM event_runs WHERE event = ?1 AND account = ?2", {event, account}))
        for (const EventReward& reward : state.content.eventRewards) {
            const int restaurant = row["restaurant"].Int();
            // A team board is looked up by the team the player is in now, while its points come
            // from the team stored with each run.
            const int who = reward.board == static_cast<int>(Board::Team) ? Teams::Of(state, account) : account;
            const auto standing = Find(state, event, restaurant, static_cast<Board>(reward.board), who);
            // Both ends of the range of ranks are included.
            if (!standing || standing->rank < reward.from || standing->rank > reward.to) continue;
            Add(reward.gift, won);
            if (reward.trophy > 0)
                state.db.Do("INSERT INTO trophies VALUES (?1, ?2, ?3, ?4)",
                            {account, event, restaurant, reward.trophy});
        }
    // Gifts from all restaurants and boards go out in one mail, with equal types added up.
    // Trophies are stored even when there is no gift to send.
    if (!won.empty()) Mailbox::SendNamed(state, account, "event", won);
}

}  // namespace WeeklyEvent
