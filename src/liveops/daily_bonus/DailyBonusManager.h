#pragma once

#include "engine/scene/Singleton.h"
#include "engine/time/DateTime.h"

/// The rules of the seven-day calendar: a gift each day of the player's own calendar. Who misses a day begins anew.
class DailyBonusManager final : public SingletonTiny<DailyBonusManager> {
public:
    static constexpr int TOTAL_DAY_REWARD = 7;

    /// A gift that waits: which of the seven days, and until when that day lasts.
    struct Due {
        int day = -1;  ///< from 1; -1 when nothing waits
        DateTime until;
    };
    Due GetDue() const;
    int GetDayRewards() const { return GetDue().day; }
    /// The end of the day of the last claim.
    DateTime GetTimeDailyBonus() const;

    /// It was taken, even if midnight has passed since it was shown.
    void SaveDailyBonusState(const Due& shown);
    bool IsUnlock() const;
};
