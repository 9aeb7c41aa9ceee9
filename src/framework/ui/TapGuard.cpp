/*
 * Decides whether a tap on a guarded button counts. `OnCreate` hangs `Counts` into the button,
 * which weighs the last press against three things: the current burst of taps, the time the button
 * has been in view, and other buttons nearby. The burst and the time of the last uncovering are
 * shared by all guards.
 */
#include "framework/ui/TapGuard.h"

#include <algorithm>
#include <limits>
#include <optional>

#include "engine/base/Static.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/ui/HitTest.h"

ENGINE_COMPONENT(TapGuard);

static Static<double> uncoveredAt{-1};

/// Taps that aren't meant any more.
struct Burst {
    double last = -1;
    std::optional<Vec2> place{};  ///< in pixels; none: anywhere
    double end = std::numeric_limits<double>::infinity();
};
static Static<Burst> burst;

void TapGuard::Uncovered() { uncoveredAt = Clock::Real(); }
double TapGuard::LastUncovered() { return *uncoveredAt; }
void TapGuard::Answered() { burst = Burst{Clock::Real(), Input::LastPress().at}; }
void TapGuard::Interrupted() {
    constexpr float patience = 1.5f;
    // Without a place, taps anywhere belong to this burst, and its end is fixed, so steady tapping
    // can't prolong it beyond 1.5 seconds.
    burst = Burst{.last = Clock::Real(), .end = Clock::Real() + patience};
    Tween(patience,
          [](float) {  // also a tap on what is no button belongs to the burst
              if (Input::Pressed()) IsOneTooMany();
          })
        .Real();
}

bool TapGuard::IsOneTooMany() {
    constexpr double soon = 0.5;
    constexpr float near = 100;  // canvas units
    const Input::Press& tap = Input::LastPress();
    const Vec2 way = tap.at - burst->place.value_or(tap.at);
    const bool isOver = tap.time - burst->last >= soon || tap.time >= burst->end;
    if (isOver || way.Length() > near * Screen::PixelsPerUnit()) return false;
    // Each tap that is refused moves the start of the wait. After an answer at 10.0, a tap at 10.3
    // is too many, and so is one at 10.7, being only 0.4 later. Asking again about the same tap
    // gives the same answer.
    burst->last = Clock::Real();
    return true;
}

void TapGuard::OnCreate() {
    button->counts = [this] { return Counts(); };
}

void TapGuard::OnEnable() { shownAt = Clock::Real(); }

bool TapGuard::Counts() const {
    const double seenSince = std::max(shownAt, *uncoveredAt);
    // The burst is asked first because `IsOneTooMany` also prolongs it, which must happen even if
    // another test would refuse the tap.
    return !(once && IsOneTooMany()) && Input::LastPress().time - seenSince >= seconds && !HasMissedAnother();
}

bool TapGuard::HasMissedAnother() const {
    const float away = reach * Screen::PixelsPerUnit();
    // Probes a grid of nine points around the press. With `reach` 0 they all fall on the press
    // itself.
    for (const float x : {-away, 0.0f, away})
        for (const float y : {-away, 0.0f, away}) {
            const auto near = TouchableFor(ObjectAt(Input::LastPress().at + Vec2{x, y}));
            const bool isAnother = near && near != &Owner() && near->Get<Button>();
            if (isAnother && near->Name() != "btnClose") return true;  // that would do the same
        }
    return false;
}
