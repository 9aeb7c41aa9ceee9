#pragma once

#include "data/level/BoostType.h"
#include "framework/time/Countdown.h"

class LevelClock;

/// Uses up the player's boosters in a level. Some hold for the whole level, see the flags of `LevelState`; others help
/// once, or for a while.
class BoostersInPlay {
public:
    BoostersInPlay(const Ref<Component>& runner, LevelClock& clock) : levelClock(clock), happyHour(runner) {}

    /// For the level that is about to be set up; nothing for boosters that don't hold for a whole level.
    void Pick(BOOST_TYPE type);
    void UsePicked();
    void Use(BOOST_TYPE type);
    /// Those that hold for the level end with it.
    void Reset();
    static bool IsInForce(BOOST_TYPE type);

    bool IsHappyHour() const { return happyHour.IsCountdowning(); }

private:
    void StartHappyHour();
    void EndHappyHour();

    LevelClock& levelClock;
    Korvane::Countdown happyHour;
};
