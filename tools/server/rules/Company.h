#pragma once

#include "server/rules/Chat.h"

/// The other players keep the company of those who are there: they answer, help, chat and come to their teams.
class Company {
public:
    /// What was said before needs no answer any more, but what players have asked for does.
    explicit Company(ServerState& state);

    /// Does what is due by now in the teams of the players who are connected; in a hurry all that is planned.
    void Step(ServerState& state, const std::vector<int>& connected, bool isInHurry = false);

private:
    using Act = std::function<void(ServerState& state)>;
    struct Plan {
        DateTime time;
        int team = 0;
        const char* habit = nullptr;  ///< of what a team always has one to come
        Act act;
    };

    void After(ServerState& state, float least, float most, Act act);
    /// Unless that is planned already.
    void Habit(ServerState& state, int team, const char* habit, Act act);
    void ReactTo(ServerState& state, const JsonValue& message);
    /// By one of the team who hasn't helped with it yet; while there is nobody, later.
    void Help(ServerState& state, int request);
    /// What players have said since the last time.
    void HearNew(ServerState& state);
    /// In the team of a player who is there.
    void KeepHabits(ServerState& state, int account);
    std::vector<Plan> TakeDue(DateTime now);

    std::vector<Plan> plans;
    int seen;  // the last message that was looked at
};
