#pragma once

#include <array>
#include <string>
#include <vector>

// The weekly event, as the backend tells it.

/// Who is first in a restaurant of the event.
struct ModelBestPlayer {
    int rank = 0, score = 0;
    std::string user_id{}, fullname{}, avatar_id{}, avatar_url{};

    /// Nobody has played there yet.
    bool IsNobody() const { return user_id.empty(); }
    void Fields(auto& f) {
        f("rank", rank)("score", score)("user_id", user_id)("fullname", fullname);
        f("avatar_id", avatar_id)("avatar_url", avatar_url);
    }
};

/// An endless run in three restaurants, for the most coins of a week. The same places of the lists below stand for the
/// same restaurant.
struct ModelEvent {
    static constexpr int restaurants = 3;

    int id = 0;
    std::string time_server{}, time_from{};
    std::string time_to{};   ///< its end by the server's clock, "yyyy/MM/dd HH:mm:ss"
    std::string rest_ids{};  ///< a list in JSON
    std::array<std::string, restaurants> lead{}, total{};
    std::string mess_end{};

    // What the texts hold
    std::vector<std::string> list_res{};
    std::vector<ModelBestPlayer> best_player{};
    std::vector<std::string> list_total_score{};

    void Fields(auto& f) {
        f("id", id)("time_server", time_server)("time_from", time_from)("time_to", time_to)("rest_ids", rest_ids);
        f("lead_0", lead[0])("lead_1", lead[1])("lead_2", lead[2]);
        f("total_0", total[0])("total_1", total[1])("total_2", total[2])("mess_end", mess_end);
    }
    // Each fills its list. What can't be read is logged, and counts as nothing.
    void ParseListRest();
    void GetBestPlayer();
    void GetTotalScoreRestaurant() { list_total_score.assign(total.begin(), total.end()); }

    /// 0 when there is none at that place.
    int Restaurant(int place) const;
    /// The first place with a restaurant, -1 when there is none at all.
    int FirstPlace() const;
};

/// What the player has reached in the event, in one restaurant.
struct ModelEventScoreMe {
    int best_score = 0, rank_best = 0;
    int total_score = 0, rank_total = 0;
    int team_score = 0, team_rank = 0;
    int idRes = 0;

    void Fields(auto& f) {
        f("best_score", best_score)("rank_best", rank_best)("total_score", total_score)("rank_total", rank_total);
        f("team_score", team_score)("team_rank", team_rank)("idRes", idRes);
    }
};

/// What some ranks of a board get at the end of the week.
struct ModelRewardEvent {
    static constexpr int toTheLast = 99999;

    int id = 0;
    int rank_type = 0;  ///< the board
    int rank_from = 0, rank_to = 0;
    int trophy_type = 0;        ///< the id of a ModelTrophy, 0 for none
    std::string reward_gift{};  ///< a list of rewards in JSON
    int has_all_boost = 0;      ///< so many of each booster; then these aren't shown one by one

    void Fields(auto& f) {
        f("id", id)("rank_type", rank_type)("rank_from", rank_from)("rank_to", rank_to);
        f("trophy_type", trophy_type)("reward_gift", reward_gift)("has_all_boost", has_all_boost);
    }
};

/// What a run has brought.
struct ModelScoreEvent {
    int id_session = 0;  ///< the number of the run
    int event_id = 0, res_id = 0, score = 0;

    void Fields(auto& f) { f("id_session", id_session)("event_id", event_id)("res_id", res_id)("score", score); }
    bool operator==(const ModelScoreEvent&) const = default;
    bool IsSame(const ModelScoreEvent& other) const {
        return id_session == other.id_session && event_id == other.event_id && res_id == other.res_id;
    }
};

/// A place on one of the event's boards: a player, or a team.
struct DataItemEvent {
    int user_id = 0, score = 0, rank = 0;
    int avatar_id = 0;
    std::string avatar_url{};
    std::string fullname{};  ///< of a player
    int team_id = 0;
    std::string name{};  ///< of a team

    void Fields(auto& f) {
        f("user_id", user_id)("score", score)("rank", rank)("avatar_id", avatar_id)("avatar_url", avatar_url);
        f("fullname", fullname)("team_id", team_id)("name", name);
    }
};
