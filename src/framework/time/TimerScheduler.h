#pragma once

#include <functional>

#include "engine/scene/Singleton.h"
#include "framework/util/PriorityQueue.h"

/// A call that comes later, in game time: `Timer hint = Timer::Start(5, [] { ShowHint(); });`. It belongs to nobody and
/// stays through scene changes; what belongs to a screen is better off with `Delay`.
struct Timer {
    int Id = 0;  ///< 0 for one that never was, or was stopped by hand
    static const Timer Invalid;

    static Timer Start(float timeSeconds, std::function<void()> callback, bool loop = false);
    static Timer StartNextFrame(std::function<void()> callback);

    bool IsActive() const;
    void Stop();
};

inline constexpr Timer Timer::Invalid{};

/// Keeps the timers in the order in which they are due, so that a frame looks only at the next one. It is made by the
/// first timer.
class TimerScheduler final : public SingletonPersistent<TimerScheduler> {
public:
    /// Absent once it was destroyed, which happens when the app ends.
    static Ref<TimerScheduler> Instance();

    Timer StartTimer(float timeSeconds, std::function<void()> callback, bool loop, bool deferred);
    void StopTimer(Timer timer);
    bool IsTimerActive(Timer timer) const;

    void OnUpdate() override;
    void OnDestroy() override { applicationIsQuitting = true; }

private:
    struct TimerData {
        int Id = 0;
        std::function<void()> Callback{};
        float Duration = 0;
        bool Loop = false;
        bool operator==(const TimerData& other) const { return Id == other.Id; }
    };

    void Queue(TimerData data, int earliest = 0);

    inline static Static<bool> applicationIsQuitting{false};

    PriorityQueue<int, TimerData> timers;  // by milliseconds of game time
    std::vector<TimerData> deferredTimers;
    int nextTimerId = 1;
};
