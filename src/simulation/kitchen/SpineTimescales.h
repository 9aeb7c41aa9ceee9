#pragma once

#include <string>
#include <vector>

#include "simulation/kitchen/ItemEnums.h"
#include "simulation/restaurant/GameplayConfigs.h"

// Food is done when its animation ends. So the animation runs just as fast as the tables ask for.

struct ItemAnimation {
    std::string name;
    float seconds = 0;  ///< at its own speed
    FOOD_TIMER_TYPE clock = FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT;
};

/// How long food takes at a level.
struct FoodSeconds {
    int cooking = 0;  ///< until it is done
    int cooked = 0;   ///< and then until it burns
};

/// One row for each level, counted from `firstLevel`. Animations without such a clock keep their speed. Throws for a
/// time of 0.
std::vector<SpineTimescaleByLevel> TimescalesByLevel(const std::string& itemName,
                                                     const std::vector<ItemAnimation>& animations,
                                                     const std::vector<FoodSeconds>& levels, int firstLevel);
