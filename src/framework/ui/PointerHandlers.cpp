/*
 * Counts presses into runs, and turns a press and its release into a swipe direction. Two presses
 * 0.1 s apart raise action 0 at each press, then action 2 once more than 0.15 s have passed since
 * the second; action 1 isn't raised.
 */
#include "framework/ui/PointerHandlers.h"

#include "engine/input/Input.h"
#include "engine/time/Clock.h"

namespace Korvane {

ENGINE_COMPONENT(PointerDownHandler);
ENGINE_COMPONENT(PointerHoverHandler);

void PointerDownHandler::AddAction(int clickNumber_s, std::function<void()> action_s) {
    if (clickNumber_s >= 0 && action_s) onClicks[clickNumber_s].Add(std::move(action_s));
}

Event<>* PointerDownHandler::GetAction(int clickNumber_s) {
    const auto found = onClicks.find(clickNumber_s);
    return found == onClicks.end() ? nullptr : &found->second;
}

void PointerDownHandler::OnPress() {
    ++count;
    lastClickTick = Clock::Real();
    Run(0);
}

void PointerDownHandler::OnUpdate() {
    // The count is zero before the actions run, so a run is reported once.
    if (count > 0 && Clock::Real() - lastClickTick > DISTANCE) Run(std::exchange(count, 0));
}

void PointerHoverHandler::OnPress() {
    downPos = Input::Pointer();
    DoOnPointerDown.Raise();
}

void PointerHoverHandler::OnRelease(bool) {
    DoOnPointerUp.Raise();
    if (OnSwipe) OnSwipe(Swipe::GetDirection(downPos, Input::Pointer(), limit));
}

}  // namespace Korvane
