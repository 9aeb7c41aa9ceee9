/*
 * Keeps the best score of each player on a stage, which is a restaurant, a tier and a level, and
 * answers with boards of it. Single and queued scores both go through Keep. The answers about
 * places share Board and differ in the condition they give it.
 */
#include "backend/scores/APIHighScoreManager.h"
#include "server/rules/Operation.h"
#include "server/rules/OtherPlayers.h"

namespace {

HighScoreObject StageOf(const Form& form) {
    return {.resId = form.Number("rest_id"), .levelStage = form.Number("tier"), .levelId = form.Number("level")};
}

void CheckStage(const Request& request, const HighScoreObject& stage) {
    if (!request.state.content.HasStage(stage)) throw Refusal(Reason::NotUnderstood);
}

void Keep(const Request& request, const HighScoreObject& score) {
    CheckStage(request, score);
    if (score.coinEarn < 0) throw Refusal(Reason::NotUnderstood);
    // A score can only rise: after 300 a 250 changes nothing, though Add still answers with the
    // 250. The values go in by the order of the table's columns, level before tier, unlike in
    // StageOf.
    request.state.db.Do(
        "INSERT INTO level_scores VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT DO UPDATE SET score = MAX(score, ?5)",
        {score.resId, score.levelId, score.levelStage, request.user, score.coinEarn});
}

JsonValue Add(Request& request) {
    HighScoreObject score = StageOf(request.form);
    score.coinEarn = request.form.Number("score");
    Keep(request, score);
    return JsonValue::Object{
        {"rest_id", score.resId}, {"tier", score.levelStage}, {"level", score.levelId}, {"score", score.coinEarn}};
}

JsonValue AddMany(Request& request) {
    return TakeQueued<HighScoreObject>(request, [&](const HighScoreObject& score) { Keep(request, score); });
}

/// The best players of a stage among those that SQL picks, for whom ?4 is the account that asks.
JsonValue::List Board(const Request& request, const std::string& among) {
    const HighScoreObject stage = StageOf(request.form);
    CheckStage(request, stage);
    OtherPlayers::PlayStage(request.state, stage);
    // The rank is worked out after the condition, so it counts among the picked players only.
    // Scores of 900, 700, 700 and 400 get the ranks 1, 2, 2 and 4.
    const std::string best = R"(
        SELECT members.*, score, RANK() OVER (ORDER BY score DESC) AS rank
        FROM level_scores JOIN members ON id = account WHERE restaurant = ?1 AND level = ?2 AND tier = ?3 AND )";
    return request.state.db.Rows(best + among + " ORDER BY score DESC, id",
                                 {stage.resId, stage.levelId, stage.levelStage, request.user});
}

JsonValue Mine(Request& request) {
    const JsonValue::List me = Board(request, "id = ?4");
    return JsonValue::Object{{"score", me.empty() ? 0 : me[0]["score"]}};
}

JsonValue OfFriends(Request& request) {
    return Board(request, "(id = ?4 OR id IN (SELECT friend FROM friends WHERE account = ?4))");
}

JsonValue OfTeam(Request& request) {
    // Without a team NULLIF gives NULL, which equals nothing, so the player is alone on the board
    // instead of among all whose team is 0.
    return Board(request, "(id = ?4 OR team_id = (SELECT NULLIF(team, 0) FROM accounts WHERE id = ?4))");
}

JsonValue OfAll(Request& request) {
    constexpr std::size_t shown = 50;
    // This is true for everybody and still uses ?4, which Board binds in any case.
    JsonValue::List all = Board(request, "?4 = ?4");
    JsonValue::Object data;
    // The player is looked for before the list is cut to 50, so "me" comes with its true rank even
    // from place 300. Without a score there is no "me".
    for (const JsonValue& member : all)
        if (member["id"] == JsonValue(request.user)) data.push_back({"me", member});
    all.resize(std::min(all.size(), shown));
    data.push_back({"global", std::move(all)});
    return data;
}

constexpr Operation operations[]{
    {"highscore_level_add", Add},         {"highscore_level_add_multi", AddMany},
    {"highscore_level_get_me", Mine},     {"highscore_level_get_friend", OfFriends},
    {"highscore_level_get_team", OfTeam}, {"highscore_level_get_global", OfAll},
};

}  // namespace

std::span<const Operation> LevelScoreOperations() { return operations; }
