#pragma once

#include <functional>

#include "engine/base/Geometry.h"

/// The holes that the cover can have; a frame belongs to each.
enum class UIFocusType { Circle1, Circle2, Circle3, Rect1, Rect2, Rect3 };

/// Which tap the pointing hand shows.
enum class UIFocusHandAnim { NONE, CLICK, DOUBLE_CLICK };

/// At which corner of the hole it lies.
enum class UIFocusHandDirection { BOTTOM_RIGHT, BOTTOM_LEFT, TOP_LEFT, TOP_RIGHT };

/// Something on the screen that the player shall look at or tap.
struct Focus {
    UIFocusType type = UIFocusType::Circle1;
    Vec2 center{};            ///< world units
    Vec2 size{};              ///< from the middle of the hole to its edges, in canvas units
    bool isShowImage = true;  ///< it has a frame, and takes taps
    UIFocusHandAnim handIndex = UIFocusHandAnim::NONE;
    UIFocusHandDirection handDirection = UIFocusHandDirection::BOTTOM_RIGHT;
    std::function<void()> onClickBackground{};  ///< a tap beside all holes
    std::function<void()> onClick{}, onDoubleClick{};
    std::function<void()> onSkipAll{};  ///< for a button that ends the tour; no screen has one yet
    float delay = 0;                    ///< the hole opens so many seconds later
};
