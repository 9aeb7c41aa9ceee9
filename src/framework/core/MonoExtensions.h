#pragma once

#include <functional>

#include "engine/scene/Component.h"

/// Calls that come later, in real time: popups and repeaters go on while the game stands still. They end with the
/// component, or when its object is hidden.
namespace MonoExtensions {

/// At once, and then again and again after so many seconds: what a screen shows of the clock follows it that way.
///
///     MonoExtensions::Every(this, 1, &TopbarMap::UpdateHearts);
RoutineHandle Every(Component* component, double seconds, std::function<void()> action);
template <class Owner, class Class>
RoutineHandle Every(Owner* owner, double seconds, void (Class::*method)()) {
    return Every(owner, seconds, [owner, method] { (owner->*method)(); });
}

RoutineHandle InvokeSafe(Component& component, std::function<void()> action, double delayInSeconds);
/// For ever, the first time after `first` and then after each `between`.
RoutineHandle InvokeRepeatingSafe(Component& component, std::function<void()> action, Wait first, Wait between);
RoutineHandle InvokeRepeatingSafe(Component& component, std::function<void()> action, double delayInSeconds,
                                  double repeatRateInSeconds);

/// The routines behind them, for those who start them in another way.
Routine InvokeSafeRoutine(std::function<void()> action, double delayInSeconds);
Routine InvokeSafeRepeatingRoutine(std::function<void()> action, Wait first, Wait between);
Routine InvokeSafeRepeatingRoutine(std::function<void()> action, double delayInSeconds, double repeatRateInSeconds);

}  // namespace MonoExtensions
