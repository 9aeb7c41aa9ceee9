/*
 * Fills the state with played people: their accounts and teams, their scores on a stage's board
 * and their runs in a weekly event. A skill that isn't NULL marks such an account, and both play
 * functions pick their players by it, so MoveIn has to come before them. Random values are seeded
 * from ids, which lets the same input give the same results. Before adding anything, the functions
 * look for what an earlier call has left.
 */
#include "server/rules/OtherPlayers.h"

#include <cmath>

#include "engine/time/DateTimeUtils.h"

namespace OtherPlayers {

static void MoveIn(ServerState& state, const OtherPlayer& player) {
    constexpr const char* add = R"(
        INSERT OR IGNORE INTO accounts (id, login_type, username, name, country, avatar_id, star, skill, manner)
        VALUES (?1, ?2 IS NOT NULL, ?2, ?3, ?4, ?5, ?6, ?7, ?8))";
    // With a friend id, login_type becomes 1 and username holds the id; without one they are 0 and
    // NULL. It has to be NULL rather than an empty text, since UNIQUE (login_type, username) lets
    // any number of NULLs stand side by side.
    const JsonValue identity = player.friendId.empty() ? JsonValue(nullptr) : JsonValue(player.friendId);
    state.db.Do(add, {player.id, identity, player.name, player.country, player.avatar, player.stars, player.skill,
                      player.manner});
}

/// "Ada K.", who does about as well as the owner.
static void AddExtra(ServerState& state, const OtherTeam& team, int number) {
    // Team 3 and number 12 give the seed 3012. The order of the draws counts as well: another one
    // in between would change everybody who is made here.
    RandomSource random(static_cast<std::uint64_t>(team.id * 1000 + number));
    const auto& players = state.content.players;
    const int last = static_cast<int>(players.size()) - 1;
    const std::string& name = players[static_cast<std::size_t>(random.Range(0, last))].name;
    const char initial = static_cast<char>(random.Range('A', 'Z'));
    const std::string& manner = players[static_cast<std::size_t>(random.Range(0, last))].manner;
    // Scales the team's first player: of 2000 stars, a share of 0.5 leaves 1000, which MAX lifts
    // to 1200 if the team requires that many. Without that player's account the SELECT is empty
    // and nobody is added.
    constexpr const char* add = R"(
        INSERT INTO accounts (name, country, avatar_id, star, skill, team, manner)
        SELECT ?1, country, ?2, MAX(?3, CAST(star * ?4 AS INTEGER)), skill * ?4, ?5, ?6 FROM accounts WHERE id = ?7)";
    state.db.Do(add, {name + ' ' + initial + '.', random.Range(1, 16), team.stars, random.Range(0.3f, 1.0f), team.id,
                      manner, team.players[0]});
}

static void MoveIn(ServerState& state, const OtherTeam& team) {
    constexpr const char* add = R"(
        INSERT OR IGNORE INTO teams (id, name, description, avatar_id, type, require_star, owner, country)
        VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7, ?8))";
    const int made = state.db.Do(
        add, {team.id, team.name, team.text, team.badge, team.closed, team.stars, team.players[0], team.country});
    // The team was there before. Going on would pull back members who have left it since, and add
    // the extras a second time.
    if (made == 0) return;
    for (const int player : team.players) state.db.Do("UPDATE accounts SET team = ?1 WHERE id = ?2", {team.id, player});
    for (int i = static_cast<int>(team.players.size()); i < team.size; ++i) AddExtra(state, team, i);
}

void MoveIn(ServerState& state) {
    // Players first: a team's owner refers to an account, and its extras are scaled from one.
    for (const OtherPlayer& player : state.content.players) MoveIn(state, player);
    for (const OtherTeam& team : state.content.teams) MoveIn(state, team);
}

void PlayStage(ServerState& state, const HighScoreObject& stage) {
    Database& db = state.db;
    // One score of a played account shows that the board has been filled; those of real players,
    // whose skill is NULL, don't count.
    constexpr const char* anybody = R"(
        SELECT 1 FROM level_scores JOIN accounts ON id = account
        WHERE restaurant = ?1 AND level = ?2 AND tier = ?3 AND skill IS NOT NULL LIMIT 1)";
    if (db.Value(anybody, {stage.resId, stage.levelId, stage.levelStage})) return;
    const StageCoins& coins = state.content.CoinsOf(stage);
    for (const JsonValue& player : db.Rows("SELECT id, skill FROM accounts WHERE skill IS NOT NULL AND star > ?1",
                                           {state.content.StagesBefore(stage)})) {
        // Restaurant 3, level 12, tier 2 give 3122, which added to the id times a million seeds
        // this player's luck on this stage.
        const int place = (stage.resId * 100 + stage.levelId) * 10 + stage.levelStage;
        RandomSource luck(static_cast<std::uint64_t>(player["id"].Int()) * 1'000'000 +
                          static_cast<std::uint64_t>(place));
        // Skill 0.5 and luck 0.1 give a share of 0.5: between 1000 coins for the goal and 3000 for
        // all, that is 2000.
        const double share = 0.8 * player["skill"].Number() + luck.Range(0.0f, 0.2f);
        db.Do("INSERT INTO level_scores VALUES (?1, ?2, ?3, ?4, ?5)",
              {stage.resId, stage.levelId, stage.levelStage, player["id"],
               std::lround(std::lerp(coins.forGoal, coins.forAll, share))});
    }
}

/// Coins of an endless run: the better the player, the further it goes.
static int EndlessScore(const std::vector<int>& steps, double skill, RandomSource& luck) {
    // With 11 steps, skill 0.8 and luck 0.55 the way is 4.4: four tenths of the way from steps[4]
    // to steps[5]. The list must not be empty, and a skill above 1 could lead past its end.
    const double way = skill * luck.Range(0.4f, 1.0f) * static_cast<double>(steps.size() - 1);
    const auto step = static_cast<std::size_t>(way);
    const int next = steps[std::min(step + 1, steps.size() - 1)];
    return static_cast<int>(std::lround(std::lerp(steps[step], next, way - std::floor(way))));
}

void PlayEvent(ServerState& state, const WeeklyEvent::Week& event) {
    Database& db = state.db;
    // Runs without a device are those added below, which name none.
    if (db.Value("SELECT 1 FROM event_runs WHERE event = ?1 AND device IS NULL LIMIT 1", {event.id})) return;
    constexpr const char* add =
        "INSERT INTO event_runs (event, restaurant, account, team, score, time) VALUES (?1, ?2, ?3, ?4, ?5, ?6)";
    const double length = event.to - event.from;
    for (const JsonValue& player : db.Rows("SELECT id, skill, star, team FROM accounts WHERE skill IS NOT NULL")) {
        RandomSource luck(static_cast<std::uint64_t>(event.id) * 100'000 +
                          static_cast<std::uint64_t>(player["id"].Int()));
        const double skill = player["skill"].Number();
        for (const int restaurant : event.restaurants) {
            const HighScoreObject first{.resId = restaurant, .levelStage = 1, .levelId = 1};
            if (player["star"].Int() < state.content.StagesBefore(first)) continue;
            // A skill of 0.5 draws from 0 to 5 runs, so some players skip a restaurant.
            for (int run = luck.Range(0, 3 + static_cast<int>(skill * 4)); run > 0; --run) {
                const DateTime time = event.from + luck.Unit() * length;
                const int score = EndlessScore(state.content.endless.at(restaurant), skill, luck);
                db.Do(add, {event.id, restaurant, player["id"], player["team"], score,
                            DateTimeUtils::ToStringFormatExact(time)});
            }
        }
    }
}

}  // namespace OtherPlayers
