/*
 * Counts down one task's time and then has its item claim it. The time left is read from the
 * clock, so late ticks don't add up.
 */
#include "map/happiness/HappinessTimerController.h"

#include <algorithm>

#include "engine/time/Clock.h"
#include "framework/core/MonoExtensions.h"
#include "framework/time/DurationTexts.h"

ENGINE_COMPONENT(HappinessTimerController);

void HappinessTimerController::Init(const Ref<HappinessItem>& item) {
    happinessItem = item;
    // The extra second lets the text start at the full time: for 60, a first tick at 60.1 left
    // shows 60.
    countDown = Clock::Now() + (item->Task().time + 1);
    txtContent->SetTerm("Happiness/content_" + std::to_string(item->Task().id));
    MonoExtensions::Every(this, 0.9, &HappinessTimerController::CountDown);
}

void HappinessTimerController::CountDown() {
    // Without this, a popup closed early could still pay while it hides.
    if (IsHiding()) return;
    const double left = countDown - Clock::Now();
    txtTimer->SetText(GameUtils::GetTimeString("%mm:%ss", static_cast<std::int64_t>(std::max(left, 0.0))));
    if (left > 0) return;
    OnHide();
    if (happinessItem) happinessItem->OnClaim();
}
