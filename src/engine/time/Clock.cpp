/*
 * Holds the one time that all readers share: `Advance` moves every count on together, so each
 * getter gives the same answer until the next call. Stopwatches only remember readings of the real
 * time and need no updates.
 */
#include "time/Clock.h"

#include "base/Static.h"

namespace engine {

namespace Clock {

namespace {
struct State {
    double game = 0, real = 0, slept = 0;
    float delta = 0, realDelta = 0, scale = 1;
    std::int64_t frame = 0;
    DateTime calendar;
};
}  // namespace

static Static<State> now;

double Game() { return now->game; }
double Real() { return now->real; }
double RealWithSleep() { return now->real + now->slept; }
float Delta() { return now->delta; }
float RealDelta() { return now->realDelta; }
std::int64_t Frame() { return now->frame; }
DateTime Now() { return now->calendar.ToLocal(); }
DateTime UtcNow() { return now->calendar; }
void SetUtcNow(DateTime date) { now->calendar = date.ToUtc(); }
void SetSlept(double seconds) { now->slept = seconds; }
// Negative scales and NaN become 0, so game time never runs backwards.
void SetScale(float scale) { now->scale = scale > 0 ? scale : 0; }
float Scale() { return now->scale; }

void Advance(double seconds) {
    const double game = seconds * now->scale;
    ++now->frame;
    now->real += seconds;
    now->game += game;
    now->calendar = now->calendar + seconds;
    now->realDelta = static_cast<float>(seconds);
    now->delta = static_cast<float>(game);
}

}  // namespace Clock

void Stopwatch::Start() {
    if (running) return;
    running = true;
    startedAt = Clock::Real();
}

void Stopwatch::Stop() {
    // Adds the current run to the earlier ones, so it has to come before `running` is cleared:
    // runs of 2 and 3 seconds give 5.
    before = Seconds();
    running = false;
}

double Stopwatch::Seconds() const { return running ? before + Clock::Real() - startedAt : before; }

}  // namespace engine
