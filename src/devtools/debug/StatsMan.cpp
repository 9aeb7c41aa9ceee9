/*
 * Counts frames until more than updateInterval of real time has passed, then turns the count into
 * a rate and rebuilds the text, which Draw shows until the next turn. Enabling starts a fresh
 * interval and subscribes the drawing, which disabling takes back, while the sums behind the
 * average run on.
 */
#include "devtools/debug/StatsMan.h"

#include <algorithm>

#include "engine/draw/Overlay.h"
#include "engine/input/Device.h"
#include "engine/time/Clock.h"
#include "framework/util/MemoryUse.h"

ENGINE_COMPONENT(StatsMan);

void StatsMan::OnEnable() {
    lastInterval = Clock::Real();
    frames = 0;
    Overlay::Draw->Add(this, &StatsMan::Draw);
}

void StatsMan::OnDisable() { Overlay::Draw->Remove(this, &StatsMan::Draw); }

void StatsMan::OnUpdate() {
    ++frames;
    const double seconds = Clock::Real() - lastInterval;
    if (seconds <= updateInterval) return;
    // Divides by the time that really passed, as an interval ends a little late: 30 frames in 1.2
    // seconds are 25 per second, or 40 ms each.
    const double perSecond = frames / seconds;
    // The average is the mean of the rates, so intervals at 60 and 30 give 45.
    framesav += perSecond;
    ++framesavtick;
    frames = 0;
    lastInterval = Clock::Real();

    const auto text = [](double number) { return Culture::Format(number, "0.0", Culture::Invariant); };
    const double allocated = Utilities::TotalAllocatedMemory(), reserved = Utilities::TotalReservedMemory();
    gui = "Time : " + text(1000 / std::max(perSecond, 0.00001)) + " ms     FPS: " + text(perSecond) +
          "     AvgFPS: " + text(framesav / framesavtick) +
          "\nGPU memory : " + std::to_string(Device::GraphicsMemory()) +
          "    Sys Memory : " + std::to_string(Device::Memory()) + "\nTotalAllocatedMemory : " + text(allocated) +
          "mb\nTotalReservedMemory : " + text(reserved) +
          "mb\nTotalUnusedReservedMemory : " + text(reserved - allocated) + "mb";
}

void StatsMan::Draw() {
    Overlay::SetText({}, 18);
    if (Overlay::Button({0, 40, 50, 25}, "Stats")) showStats = !showStats;
    if (showStats) Overlay::Box({0, 70, 400, 130}, gui);
}
