#include "framework/ui/TapGuard.h"

#include <algorithm>
#include <optional>

#include "engine/base/Static.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/time/Clock.h"

ENGINE_COMPONENT(TapGuard);

static Static<double> uncoveredAt{-1};

/// Taps that aren't meant any more.
struct Burst {
    double last = -1;
    std::optional<Vec2> place{};  ///< in pixels; none: anywhere
};
static Static<Burst> burst;

void TapGuard::Uncovered() { uncoveredAt = Clock::Real(); }
double TapGuard::LastUncovered() { return *uncoveredAt; }
void TapGuard::Answered() { burst = Burst{Clock::Real(), Input::Pointer()}; }
void TapGuard::Interrupted() { burst = Burst{Clock::Real()}; }

bool TapGuard::IsOneTooMany() {
    constexpr double soon = 0.5;
    constexpr float near = 100;  // canvas units
    const Vec2 way = Input::Pointer() - burst->place.value_or(Input::Pointer());
    if (Clock::Real() - burst->last >= soon || way.Length() > near * Screen::PixelsPerUnit()) return false;
    burst->last = Clock::Real();
    return true;
}

void TapGuard::OnCreate() {
    button->counts = [this] { return Counts(); };
}

void TapGuard::OnEnable() { shownAt = Clock::Real(); }

bool TapGuard::Counts() const {
    return !(once && IsOneTooMany()) && Clock::Real() - std::max(shownAt, *uncoveredAt) >= seconds;
}
