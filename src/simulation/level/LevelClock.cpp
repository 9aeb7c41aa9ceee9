/*
 * Counts a timed level down, shows each value on the HUD and calls `onOver` after a configured
 * delay. The countdown's tag decides which pauses reach it.
 */
#include "simulation/level/LevelClock.h"

#include "devtools/cheats/CheatManager.h"
#include "framework/time/CallInterval.h"
#include "level_ui/hud/UIManager.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"

using Korvane::Countdown;

LevelClock::LevelClock(const Ref<Component>& runner, std::function<void()> onOver_)
    : countdown(runner), onOver(std::move(onOver_)) {}

// A running clock is restarted with the sum: 30 left and 15 more begin at 45. The cheat value can
// replace only the time of a fresh start.
void LevelClock::Add(int seconds) {
    const bool isCounting = countdown.IsCountdowning();
    const int total =
        isCounting ? countdown.Current() + seconds : CheatManager::GetValue(CHEAT_TAG::LEVEL_TIME, seconds);
    // A running clock keeps its tag, so seconds added during happy hour don't set it going.
    const COUNTDOWN_TAG tag = isCounting                     ? countdown.Tag()
                              : tutorialSwitches->PauseClock ? COUNTDOWN_TAG::CLOCK_TUTORIAL_PAUSE
                                                             : COUNTDOWN_TAG::GAMEPLAY;
    countdown.Stop();
    // Otherwise an end already on its way would still finish the level despite the new time.
    ending.Cancel();
    countdown.Start(
        COUNTDOWN_TAG::GAMEPLAY, total, 0, -1, 1,
        [](int left) {
            // The banner is off at 10 and on from 9 down.
            UIManager::Instance()->ActiveCloseBanner(left <= 9);
            UIManager::Instance()->SetCountdownText(left);
        },
        [this] {
            ending = Delay(Gameplay::ConfigsManager::Instance().Main.timeLevelDelay, onOver).Tag(TWEEN_TAG::GAMEPLAY);
        });
    countdown.SetTag(tag);  // held or not, it has shown where it begins
}

// Under a tag of its own the clock is out of reach of PauseAllMotions, which pauses and resumes
// countdowns tagged `GAMEPLAY`.
void LevelClock::Hold() {
    if (!countdown.IsCountdowning()) return;
    Countdown::AddPausingTag(COUNTDOWN_TAG::RUSH_HOUR_BOOST, true);
    countdown.SetTag(COUNTDOWN_TAG::RUSH_HOUR_BOOST);
}

void LevelClock::LetGo() { Countdown::AddPausingTag(COUNTDOWN_TAG::RUSH_HOUR_BOOST, false, COUNTDOWN_TAG::GAMEPLAY); }
