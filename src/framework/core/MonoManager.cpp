/*
 * Merges pause, focus and long sleeps of the machine into one `DoOnPause` event that never repeats
 * its last value, and lends its instance to routines of code without a component. A live routine
 * can be neither started nor stopped here without that instance.
 */
#include "framework/core/MonoManager.h"

#include "engine/scene/App.h"
#include "engine/time/Clock.h"
#include "framework/core/ExceptionMan.h"

namespace Korvane {

ENGINE_COMPONENT(MonoManager);
ENGINE_COMPONENT(SetDontDestroyThenDestroyThis);

RoutineHandle MonoManager::RunCoroutine(Routine routine) {
    CheckInit();
    return Instance()->Run(std::move(routine));
}

void MonoManager::OnCreate() {
    SingletonPersistentStatic::OnCreate();
    App::Paused->Add(this, &MonoManager::OnPaused);
    App::Focused->Add(this, &MonoManager::OnFocused);
}

/// Who wakes the machine, often behind a locked screen, comes back to the game as from another window.
void MonoManager::OnUpdate() {
    constexpr double shortest = 10;
    // Keeps the old gap between the two clocks while storing the new one: growth from 3 to 15
    // counts as 12 and passes the threshold of 10.
    const double before = std::exchange(slept, Clock::RealWithSleep() - Clock::Real());
    if (isPausing || slept - before < shortest) return;
    OnPaused(true);
    OnPaused(false);
}

void MonoManager::OnDestroy() { DoOnDestroy->Raise(); }

void MonoManager::OnPaused(bool pause) {
    // Pause and focus can both report one absence; the second report ends here.
    if (pause == isPausing) return;
    isPausing = pause;
    DoOnPause->Raise(pause);
}

bool Utilities::StopCoroutineSafe(RoutineHandle& routine) {
    // Comes before the instance check, so a finished routine never throws.
    if (routine.IsDone()) return false;
    if (!MonoManager::IsInstanced())
        throw GlobalKorvanes::ExceptionMan::GetException({"need an instance of mono manager!"});
    MonoManager::Instance()->Stop(routine);
    return true;
}

void SetDontDestroyThenDestroyThis::OnCreate() {
    Owner().SetPersistent();
    Owner().Remove(*this);
}

}  // namespace Korvane
