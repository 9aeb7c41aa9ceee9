#pragma once

#include "server/rules/ServerState.h"

/// The competition of each week: endless runs in three restaurants, for the best run, for all runs together, and as a
/// team.
namespace WeeklyEvent {

struct Week {
    int id = 0;
    DateTime from, to;
    std::vector<int> restaurants;
};
/// The one that runs, or has ended while the next is still to begin.
Week Current(const ServerState& state);
/// Scores that were late come in so many seconds after the end.
inline constexpr double grace = 3600;

/// The boards, by the numbers that the game gives them.
enum class Board { Best, Total, Team };
/// One place of a board, with the number of its player or team; missing for who has no run.
struct Standing {
    int rank = 0, score = 0;
};
/// SQL that gives `who`, `points` and `rank` for the event ?1 and the restaurant ?2 at the time ?3.
std::string Standings(Board board);
std::optional<Standing> Find(ServerState& state, int event, int restaurant, Board board, int who);

/// The events with runs of the player that are over for good.
std::vector<int> EndedWith(ServerState& state, int account);
/// Sends what the player has won there, and hands out the trophies.
void Reward(ServerState& state, int event, int account);

}  // namespace WeeklyEvent
