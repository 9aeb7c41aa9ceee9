#include "framework/ui/TapGuard.h"

#include <algorithm>

#include "engine/base/Static.h"
#include "engine/time/Clock.h"

ENGINE_COMPONENT(TapGuard);

static constexpr double SecondsAfterPaying = 0.5;

static Static<double> uncoveredAt{-1}, paidAt{-1};

void TapGuard::Uncovered() { uncoveredAt = Clock::Real(); }
double TapGuard::LastUncovered() { return *uncoveredAt; }
void TapGuard::Paid() { paidAt = Clock::Real(); }

void TapGuard::OnCreate() {
    button->counts = [this] { return Counts(); };
}

void TapGuard::OnEnable() { shownAt = Clock::Real(); }

bool TapGuard::Counts() const {
    const double now = Clock::Real();
    const bool isHasty = pays && now - paidAt < SecondsAfterPaying;
    if (isHasty) Paid();
    return !isHasty && now - std::max(shownAt, *uncoveredAt) >= seconds;
}
