#include "framework/util/FPSCounter.h"

#include "engine/draw/Overlay.h"
#include "engine/draw/Screen.h"
#include "engine/time/Clock.h"

namespace Korvane {

ENGINE_COMPONENT(FPSCounter);

void FPSCounter::OnEnable() { Overlay::Draw->Add(this, &FPSCounter::Draw); }

void FPSCounter::OnDisable() { Overlay::Draw->Remove(this, &FPSCounter::Draw); }

void FPSCounter::OnUpdate() {
    ++frames;
    const double seconds = Clock::Real() - countedFrom;
    if (seconds < 0.5) return;
    perSecond = frames / seconds;
    frames = 0;
    countedFrom = Clock::Real();
}

void FPSCounter::Draw() {
    Overlay::Box({0, static_cast<float>(Screen::Height()) - 40, 120, 40}, Culture::Format(perSecond, "0 FPS"));
}

}  // namespace Korvane
