#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "engine/time/Clock.h"

/// Groups of countdowns that are paused together. A tutorial or booster that holds some of a level gives them a tag of
/// its own for so long.
enum class COUNTDOWN_TAG {
    NONE,
    GAMEPLAY,
    RUSH_HOUR_BOOST,
    FOOD_BUBBLE_TUTORIAL_PAUSE,
    CLOCK_TUTORIAL_PAUSE,
    HAPPY_HOUR_PAUSE,
    COMBO_PAUSE,
    COUNTDOWN_TAG_COUNT  ///< all of them, for StopAll
};

namespace Korvane {

/// Counts from one whole number to another, a step each `interval`: the clock of a level, the patience of a customer.
///
/// The value follows the real time for which it has run, so a long frame skips some values and never slows it down. It
/// ends silently with its runner, and when that is hidden.
class Countdown final : public Referable {
public:
    /// The routine that counts belongs to `runner`. Throws without one.
    explicit Countdown(Ref<Component> runner);
    ~Countdown() override;
    Countdown(const Countdown&) = delete;
    Countdown& operator=(const Countdown&) = delete;

    /// Reports `start` inside this call, unless the tag is paused, and in the end `end`; then it calls `onFinish`. What
    /// makes no sense is logged and changes nothing.
    void Start(COUNTDOWN_TAG tag, int start, int end, int step, float interval, std::function<void(int)> onUpdate,
               std::function<void()> onFinish = {});
    /// Ends it without `onFinish`.
    void Stop();
    /// After a pause the value is reported again, and the next one follows a whole interval later.
    void Pause();
    void Resume();
    /// Counts on from the start value.
    void ResetCurrent();

    int Current() const { return current; }
    bool IsCountdowning() const { return run.IsRunning(); }
    COUNTDOWN_TAG Tag() const { return tag; }
    /// Pauses or resumes it, as that tag is.
    void SetTag(COUNTDOWN_TAG to);

    static void PauseAll(COUNTDOWN_TAG tag);
    static void ResumeAll(COUNTDOWN_TAG tag);
    /// Afterwards no tag is paused.
    static void StopAll(COUNTDOWN_TAG tag);
    /// Holds the countdowns that carry `pausetag`, or lets go of them. Those let go take the other tag, unless it is
    /// `NONE`, and so stay paused while that one is.
    static void AddPausingTag(COUNTDOWN_TAG pausetag, bool isAdd,
                              COUNTDOWN_TAG recoverTagWhenRemovePausingTag = COUNTDOWN_TAG::NONE);

private:
    /// Why a run can't start; empty when it can.
    std::string Objection(int start, int end, int step, float interval, bool hasUpdate) const;
    Routine Count(int end, int step, float interval, std::function<void(int)> onUpdate, std::function<void()> onFinish);

    Ref<Component> runner;
    RoutineHandle run;
    Stopwatch stopwatch;  // runs unless it is paused
    int current = 0, startValue = 0;
    COUNTDOWN_TAG tag = COUNTDOWN_TAG::COUNTDOWN_TAG_COUNT;
    bool paused = false;
};

}  // namespace Korvane
