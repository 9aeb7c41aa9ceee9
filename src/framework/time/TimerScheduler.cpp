/*
 * Runs callbacks at a set moment of game time. A started timer goes into a queue ordered by its
 * due millisecond, and `OnUpdate` pops those whose moment has come. Timers meant for the next
 * frame wait in a list of their own, which joins the queue after the due ones have run. An empty
 * queue switches the updates off, and starting a timer switches them on again.
 */
#include "framework/time/TimerScheduler.h"

#include "engine/scene/SceneObject.h"
#include "engine/time/Clock.h"

ENGINE_COMPONENT(TimerScheduler);

static int Milliseconds(double seconds) { return static_cast<int>(seconds * 1000); }

Timer Timer::Start(float timeSeconds, std::function<void()> callback, bool loop) {
    return TimerScheduler::Instance()->StartTimer(timeSeconds, std::move(callback), loop, false);
}

Timer Timer::StartNextFrame(std::function<void()> callback) {
    return TimerScheduler::Instance()->StartTimer(0, std::move(callback), false, true);
}

bool Timer::IsActive() const {
    return TimerScheduler::IsInstanced() && TimerScheduler::Instance()->IsTimerActive(*this);
}

void Timer::Stop() {
    if (TimerScheduler::IsInstanced()) TimerScheduler::Instance()->StopTimer(*this);
    Id = 0;
}

Ref<TimerScheduler> TimerScheduler::Instance() {
    if (!IsInstanced() && !applicationIsQuitting) SceneObject::Make("TimerScheduler")->Add<TimerScheduler>();
    return SingletonPersistent::Instance();
}

Timer TimerScheduler::StartTimer(float timeSeconds, std::function<void()> callback, bool loop, bool deferred) {
    TimerData data{nextTimerId++, std::move(callback), timeSeconds, loop};
    const Timer timer{data.Id};
    if (deferred)
        deferredTimers.push_back(std::move(data));
    else
        Queue(std::move(data));
    SetEnabled(true);
    return timer;
}

void TimerScheduler::StopTimer(Timer timer) {
    const TimerData data{.Id = timer.Id};
    if (!timers.Remove(data)) std::erase(deferredTimers, data);
}

bool TimerScheduler::IsTimerActive(Timer timer) const {
    const TimerData data{.Id = timer.Id};
    return timers.Contains(data) || std::ranges::find(deferredTimers, data) != deferredTimers.end();
}

void TimerScheduler::Queue(TimerData data, int earliest) {
    // At 10 s of game time, a duration of 1.5 s gives 11500.
    const int due = Milliseconds(Clock::Game() + data.Duration);
    timers.Push(std::max(due, earliest), std::move(data));
}

void TimerScheduler::OnUpdate() {
    const int now = Milliseconds(Clock::Game());
    while (timers.Count() > 0 && timers.Top().first <= now) {
        const TimerData due = timers.Pop().second;
        // Back in the queue before its callback runs, so that the callback can stop its own loop
        // by Id. Without the later millisecond, a loop of 0 seconds would be due again at once and
        // keep this `while` going.
        if (due.Loop) Queue(due, now + 1);  // never again in this frame
        Fenced(due.Callback);
    }
    // Queued after the loop above, so they are found at the next update at the earliest.
    for (TimerData& each : std::exchange(deferredTimers, {})) Queue(std::move(each));
    if (timers.Count() == 0) SetEnabled(false);
}
