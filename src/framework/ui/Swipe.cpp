/*
 * Remembers where the pointer went down and, when it is released, turns the way between into one
 * of four directions for `OnSwipe`.
 */
#include "framework/ui/Swipe.h"

#include <cmath>

#include "engine/input/Input.h"

namespace Korvane {

ENGINE_COMPONENT(Swipe);

Direction Swipe::GetDirection(Vec2 screenStartPos, Vec2 screenEndPos, float limit) {
    const Vec2 way = screenEndPos - screenStartPos;
    const bool vertical = std::abs(way.x) < std::abs(way.y);
    const float length = vertical ? way.y : way.x;
    // Only the longer axis counts, so a way of (30, -40) has length -40 and gives `Down`. The test
    // for 0 keeps a tap from being a swipe even with a limit of 0.
    if (length == 0 || std::abs(length) < limit) return Direction::None;
    if (vertical) return length > 0 ? Direction::Up : Direction::Down;
    return length > 0 ? Direction::Right : Direction::Left;
}

void Swipe::OnUpdate() {
    if (!isActive) return;
    if (Input::Pressed()) {
        mouseDownPos = Input::Pointer();
        tracking = true;
    }
    if (!Input::Released() || !std::exchange(tracking, false)) return;
    const Direction direction = GetDirection(mouseDownPos, Input::Pointer(), limit);
    if (direction != Direction::None && OnSwipe) OnSwipe(direction);
}

}  // namespace Korvane
