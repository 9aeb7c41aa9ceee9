#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <utility>
#include <vector>

namespace engine {

class Component;
class RoutineRun;

/// What a routine can wait for. A value: it can be kept and awaited again and again.
struct Wait {
    enum class For : std::uint8_t { Frame, GameTime, RealTime, EndOfFrame, Condition } what = For::Frame;
    double seconds = 0;
    std::function<bool()> condition;
};

/// The next frame.
Wait NextFrame();
/// Game time, which stands still while the time scale is 0.
Wait Seconds(double seconds);
Wait RealSeconds(double seconds);
/// After the drawing of this frame.
Wait EndOfFrame();
/// Goes on at once when `condition` is true already, otherwise asks it once a frame.
Wait Until(std::function<bool()> condition);

/// A function that runs over several frames: `Routine Bar::Blink(int times) { …; co_await Seconds(0.2); }`, started
/// with `component->Run(Blink(3))`.
///
/// It takes its parameters by value and is never a lambda with captures: both would be gone at its second step. Write
/// `co_await` as a statement of its own. Besides waits it can await another routine and whatever has `IsDone()`.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    explicit Routine(Handle own) : handle(own) {}
    Routine(Routine&& other) noexcept : handle(std::exchange(other.handle, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle, other.handle);
        return *this;
    }
    ~Routine() {
        if (handle) handle.destroy();
    }

private:
    friend class RoutineRun;
    Handle handle;
};

/// Tells whether a started routine still runs; its component can stop it. An empty one counts as done.
class RoutineHandle {
public:
    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }

private:
    friend class Component;
    friend class Routines;
    std::weak_ptr<RoutineRun> run;
};

/// One started routine with all the routines that it awaits.
class RoutineRun {
public:
    RoutineRun(const Component& runner, Routine routine);

    /// Runs to the next wait. What the routine throws ends it and is logged.
    void Step();
    /// It never goes on; its locals are destroyed now, or at the end of its step if it is in one.
    void Stop();

    bool IsOver() const { return over; }
    bool IsStopped() const { return stopped; }
    bool IsDue(bool atEndOfFrame);
    bool IsOf(const Component& component) const { return runner == &component; }

private:
    friend struct Routine::promise_type;
    /// Takes down what is waited for; false when that is over already.
    bool Begin(const Wait& next);
    void Finish();

    const Component* runner;  // stops this before it goes
    Routine root;
    std::coroutine_handle<> current;
    Wait wait;
    double dueAt = 0;
    std::int64_t sinceFrame = 0;
    bool stepping = false, stopped = false, over = false;
};

/// All running routines, in the order in which they were started.
class Routines {
public:
    void Start(const Component& runner, Routine routine, RoutineHandle& handle);
    void StopAll(const Component& runner);

    void Step();
    void StepEndOfFrame();

private:
    std::vector<std::shared_ptr<RoutineRun>> runs;
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    std::coroutine_handle<> awaiter;  // the routine that waits for this one
    std::exception_ptr failure;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { failure = std::current_exception(); }

    struct BackToAwaiter {
        bool await_ready() noexcept { return false; }
        std::coroutine_handle<> await_suspend(Handle ended) noexcept {
            promise_type& promise = ended.promise();
            if (!promise.awaiter) return std::noop_coroutine();
            promise.run->current = promise.awaiter;
            return promise.awaiter;
        }
        void await_resume() noexcept {}
    };
    BackToAwaiter final_suspend() noexcept { return {}; }

    struct ForWait {
        RoutineRun* run;
        Wait wait;
        bool await_ready() { return !run->Begin(wait); }
        void await_suspend(std::coroutine_handle<>) {}
        void await_resume() {}
    };
    ForWait await_transform(Wait wait) { return {run, std::move(wait)}; }

    struct ForRoutine {
        RoutineRun* run;
        Routine awaited;
        bool await_ready() { return !awaited.handle; }
        std::coroutine_handle<> await_suspend(std::coroutine_handle<> awaiter) {
            promise_type& promise = awaited.handle.promise();
            promise.run = run;
            promise.awaiter = awaiter;
            run->current = awaited.handle;
            return awaited.handle;
        }
        void await_resume() {
            if (awaited.handle && awaited.handle.promise().failure)
                std::rethrow_exception(awaited.handle.promise().failure);
        }
    };
    ForRoutine await_transform(Routine awaited) { return {run, std::move(awaited)}; }

    /// A call, a load, a tween, a started routine: whatever says when it is done.
    template <class T>
    requires requires(const T& task) { task.IsDone(); }
    ForWait await_transform(const T& task) {
        return {run, Until([&task] { return task.IsDone(); })};
    }
};

}  // namespace engine
