#pragma once

#include <functional>

#include "engine/time/Tween.h"
#include "framework/time/Countdown.h"

/// The clock of a level that has one. It tells the screen what it shows.
class LevelClock {
public:
    /// `onOver` comes a moment after it has reached 0.
    LevelClock(const Ref<Component>& runner, std::function<void()> onOver);

    /// Sets it going, or gives it so many seconds more.
    void Add(int seconds);
    /// Happy hour: the clock stands still until it is let go, also if the level is paused and resumed meanwhile.
    void Hold();
    void LetGo();

private:
    Korvane::Countdown countdown;
    Tween ending;
    std::function<void()> onOver;
};
