#pragma once

#include "framework/core/SingletonPersistentStatic.h"

namespace Korvane {

/// Stays for the whole run: it tells when the player leaves and comes back, and runs the routines of objects that are
/// no components.
class MonoManager final : public SingletonPersistentStatic<MonoManager> {
public:
    /// True when the app was minimised or another window took the focus, false when the player is back.
    inline static Static<Event<bool>> DoOnPause;
    inline static Static<Event<>> DoOnDestroy;

    static RoutineHandle RunCoroutine(Routine routine);
    /// What `DoOnPause` told last.
    bool IsPausing() const { return isPausing; }

    void OnCreate() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void OnPaused(bool pause);
    void OnFocused(bool notPause) { OnPaused(!notPause); }

    bool isPausing = false;
    double slept = 0;
};

namespace Utilities {

/// Ends a routine that MonoManager runs; says whether there was one. Throws without a MonoManager.
bool StopCoroutineSafe(RoutineHandle& routine);

}  // namespace Utilities

/// Keeps its object through scene changes, and then goes: for objects whose own components don't see to that.
class SetDontDestroyThenDestroyThis final : public Component {
public:
    void OnCreate() override;
};

}  // namespace Korvane
