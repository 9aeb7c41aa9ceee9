#pragma once

#include <cstdint>

#include "time/DateTime.h"

namespace engine {

/// All time is read from here. It stands still within a frame; the App moves it on between frames, from the machine's
/// clock in a real run and by hand in tests.
namespace Clock {

/// Seconds of game time since the App started: real time times the scale.
double Game();
/// Seconds of real time since the App started.
double Real();
/// The same with what nobody else notices: the machine has slept, or a frame took long.
double RealWithSleep();
/// How long the last frame was, in game time and in real time.
float Delta();
float RealDelta();
/// Frames are counted from 1; 0 is the time before the first.
std::int64_t Frame();

/// The calendar: in the player's time zone, and UTC. It follows the machine's; tests set it.
DateTime Now();
DateTime UtcNow();
void SetUtcNow(DateTime now);

/// 0 stops the game; a popup that must go on uses real time.
void SetScale(float scale);
float Scale();

/// Called by the App at the beginning of each frame.
void Advance(double seconds);
/// Called by the App: so much real time has passed beside the frames since it started.
void SetSlept(double seconds);

}  // namespace Clock

/// Measures real time over frames.
class Stopwatch {
public:
    void Start();
    void Stop();
    void Reset() { *this = {}; }
    bool IsRunning() const { return running; }
    double Seconds() const;

private:
    bool running = false;
    double startedAt = 0, before = 0;
};

}  // namespace engine
