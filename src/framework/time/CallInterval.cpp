/*
 * Spaces out the runs of an action: a call that comes too early is put off and checks the gap
 * again when it wakes.
 */
#include "framework/time/CallInterval.h"

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"

namespace Korvane {

CallInterval::CallInterval(float seconds, TWEEN_TAG group, std::function<void()> call)
    : action(std::move(call)), tag(group) {
    if (!action) throw Error("The action is null!");
    SetInterval(seconds);
}

void CallInterval::Call() {
    const double now = Clock::Real(), gap = now - last;
    if (interval > gap) {
        // With an interval of 2, calls at 0, 0.5 and 1 run at about 0, 2 and 4: the third wakes at
        // 2 as well, finds that the second has just run, and waits again.
        Delay(this, interval - gap, [this] { Call(); }).Tag(tag);
        return;
    }
    // Set before the action runs, so that a Call from inside it is put off instead of recursing.
    last = now;
    action();
}

void CallInterval::SetInterval(float seconds) {
    // Zero, negative numbers and NaN are logged and leave the previous interval in place.
    if (seconds > 0)
        interval = seconds;
    else
        Log::Error("The interval wrong: " + JsonValue(seconds).Text());
}

}  // namespace Korvane
