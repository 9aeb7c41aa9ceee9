/*
 * Starts delayed and repeating actions as routines on a component. The overloads that take seconds
 * turn them into waits in real time, and all repeating ones end in the single loop that takes two
 * `Wait`s. Callers get the handle from `Component::Run`.
 */
#include "framework/core/MonoExtensions.h"

namespace MonoExtensions {

RoutineHandle Every(Component* component, double seconds, std::function<void()> action) {
    // The two numbers choose the overload in seconds. With 5 seconds the calls come at about 0, 5
    // and 10.
    return InvokeRepeatingSafe(*component, std::move(action), 0, seconds);
}

RoutineHandle InvokeSafe(Component& component, std::function<void()> action, double delayInSeconds) {
    return component.Run(InvokeSafeRoutine(std::move(action), delayInSeconds));
}

RoutineHandle InvokeRepeatingSafe(Component& component, std::function<void()> action, Wait first, Wait between) {
    return component.Run(InvokeSafeRepeatingRoutine(std::move(action), std::move(first), std::move(between)));
}

RoutineHandle InvokeRepeatingSafe(Component& component, std::function<void()> action, double delayInSeconds,
                                  double repeatRateInSeconds) {
    return component.Run(InvokeSafeRepeatingRoutine(std::move(action), delayInSeconds, repeatRateInSeconds));
}

Routine InvokeSafeRoutine(std::function<void()> action, double delayInSeconds) {
    co_await RealSeconds(delayInSeconds);
    if (action) action();
}

Routine InvokeSafeRepeatingRoutine(std::function<void()> action, Wait first, Wait between) {
    co_await first;
    while (true) {
        if (action) action();
        // The wait starts when the action has returned, so the action's own duration adds to the
        // spacing.
        co_await between;
    }
}

// No coroutine itself, since it has no `co_await`: it hands on the routine of the other overload.
Routine InvokeSafeRepeatingRoutine(std::function<void()> action, double delayInSeconds, double repeatRateInSeconds) {
    return InvokeSafeRepeatingRoutine(std::move(action), RealSeconds(delayInSeconds), RealSeconds(repeatRateInSeconds));
}

}  // namespace MonoExtensions
