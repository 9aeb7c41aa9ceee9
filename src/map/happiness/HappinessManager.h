#pragma once

#include <vector>

#include "data/tables/GoalTables.h"
#include "engine/scene/Singleton.h"
#include "engine/time/DateTime.h"

/// The rules of the checklist: five tasks that are drawn once and can be done again each day. The last one is special
/// and opens when the others are done.
class HappinessManager final : public SingletonTiny<HappinessManager> {
public:
    bool IsUnlockHappiness() const;

    /// A new day has begun since the last claim.
    bool IsAvailable() const;
    void Reset();
    /// The player has claimed something today.
    void UpdateHappinessTime();
    DateTime GetLastTime() const;

    /// Takes the table from a file of the packaged content that people can read. Without one the table stays.
    static void LoadJsonCfg();

    /// The tasks on the board: those that were stored, or new ones.
    std::vector<HappinessData> TodaysTasks();
    /// The stored ids, as a list in a text.
    static std::string ListIds();

    static bool IsClaimed(int id);
    /// Marks it as claimed and pays its gems. False when it was claimed before.
    bool Claim(const HappinessData& task);

private:
    /// Nothing is claimed any more, if a new day has begun.
    void BeginNewDay();
};
