#pragma once

#include <functional>
#include <limits>

#include "engine/base/Ref.h"

/// Groups of tweens and delayed calls that are paused together: `Delay(2, f).Tag(TWEEN_TAG::GAMEPLAY)`.
enum class TWEEN_TAG { GAMEPLAY, TWEEN_TAG_COUNT /* in no group */ };

namespace Korvane {

/// Keeps calls apart: two runs of the action are at least `interval` seconds of real time from each other. A call that
/// comes too early is made later, none is dropped.
class CallInterval final : public Referable {
public:
    /// The calls that wait carry the tag, and so are paused with its group. Throws without an action.
    CallInterval(float interval, TWEEN_TAG tag, std::function<void()> action);

    void Call();
    /// Forgets the last run, so that the next call comes through at once.
    void Reset() { last = never; }

    float Interval() const { return interval; }
    void SetInterval(float seconds);

private:
    static constexpr double never = -std::numeric_limits<double>::infinity();

    std::function<void()> action;
    double last = never;
    float interval = 1;
    TWEEN_TAG tag;
};

}  // namespace Korvane
