/*
 * Runs coroutines across frames. Start wraps a routine in a RoutineRun and takes its first step at
 * once. Begin notes what a run waits for, and Step and StepEndOfFrame resume the runs that IsDue
 * lets through. Finish ends a run, but its entry stays in the list until the next Step clears it
 * out.
 */
#include "scene/Routine.h"

#include "base/Log.h"
#include "time/Clock.h"

namespace engine {

Wait NextFrame() { return {}; }
Wait Seconds(double seconds) { return {Wait::For::GameTime, seconds, {}}; }
Wait RealSeconds(double seconds) { return {Wait::For::RealTime, seconds, {}}; }
Wait EndOfFrame() { return {Wait::For::EndOfFrame, 0, {}}; }
Wait Until(std::function<bool()> condition) { return {Wait::For::Condition, 0, std::move(condition)}; }

bool RoutineHandle::IsRunning() const {
    const auto held = run.lock();
    return held && !held->IsOver() && !held->IsStopped();
}

RoutineRun::RoutineRun(const Component& component, Routine routine)
    : runner(&component), root(std::move(routine)), current(root.handle) {
    // An empty routine is over from the start, so that Start neither lists nor resumes it.
    if (root.handle)
        root.handle.promise().run = this;
    else
        over = true;
}

// False means that there is nothing to wait for, as the condition already holds. Otherwise the due
// time is fixed here: 0.5 seconds begun at game time 2 are due at 2.5.
bool RoutineRun::Begin(const Wait& next) {
    if (next.what == Wait::For::Condition && next.condition()) return false;
    wait = next;
    sinceFrame = Clock::Frame();
    if (wait.what == Wait::For::GameTime) dueAt = Clock::Game() + wait.seconds;
    if (wait.what == Wait::For::RealTime) dueAt = Clock::Real() + wait.seconds;
    return true;
}

bool RoutineRun::IsDue(bool atEndOfFrame) {
    if (over || stepping || (wait.what == Wait::For::EndOfFrame) != atEndOfFrame) return false;
    if (atEndOfFrame) return true;
    // Even a wait of zero seconds lasts until another frame; without this, a wait begun earlier in
    // this frame could end in it.
    if (sinceFrame == Clock::Frame()) return false;
    switch (wait.what) {
        case Wait::For::GameTime:
            return Clock::Game() >= dueAt;
        case Wait::For::RealTime:
            return Clock::Real() >= dueAt;
        case Wait::For::Condition: {
            bool due = false;
            // A condition that throws ends the routine, as if the routine itself had thrown.
            if (!Fenced([&] { due = wait.condition(); })) Stop();
            return due && !over;
        }
        default:
            return true;
    }
}

void RoutineRun::Step() {
    stepping = true;
    current.resume();
    stepping = false;
    if (stopped || root.handle.done()) Finish();
}

// A routine may be stopped by code that its own step calls. Its coroutine can't be destroyed while
// it runs, so it is only marked then, and Step finishes it after the resume returns.
void RoutineRun::Stop() {
    if (over) return;
    stopped = true;
    if (!stepping) Finish();
}

void RoutineRun::Finish() {
    // Set first, so that a Stop called while the locals are destroyed returns at once.
    over = true;
    if (root.handle.promise().failure) Fenced([this] { std::rethrow_exception(root.handle.promise().failure); });
    wait = {};
    const Routine ended = std::move(root);  // its locals may still ask whether the routine runs
}

void Routines::Start(const Component& runner, Routine routine, RoutineHandle& handle) {
    const auto run = std::make_shared<RoutineRun>(runner, std::move(routine));
    handle.run = run;
    if (run->IsOver()) return;
    // Listed before its first step, so that StopAll finds it if that step calls it.
    runs.push_back(run);
    run->Step();
}

void Routines::StopAll(const Component& runner) {
    // By index and held: the destructor of a local may start or stop others.
    for (std::size_t i = 0; i < runs.size(); ++i) {
        const auto run = runs[i];
        if (run->IsOf(runner)) run->Stop();
    }
}

void Routines::Step() {
    // Routines started during this pass have had their first step in Start, so they are left out.
    // The list may grow meanwhile, hence the index and the held pointer.
    const std::size_t begun = runs.size();
    for (std::size_t i = 0; i < begun; ++i) {
        const auto run = runs[i];
        if (run->IsDue(false)) run->Step();
    }
    std::erase_if(runs, [](const auto& run) { return run->IsOver(); });
}

void Routines::StepEndOfFrame() {
    // Chosen first, since one that begins this wait now has its turn in the next frame.
    std::vector<std::shared_ptr<RoutineRun>> due;
    for (const auto& run : runs)
        if (run->IsDue(true)) due.push_back(run);
    // One of these may have stopped another that was chosen with it, so each is asked again.
    for (const auto& run : due)
        if (!run->IsOver()) run->Step();
}

}  // namespace engine
