#pragma once

/// How the player touches a part of the kitchen.
enum class USER_INTERACTION_TYPE {
    NONE_INTERACTION,
    CLICK,
    DOUBLE_CLICK,
    POINTER_DOWN,
    DRAG_DROP,
    USER_INTERACTION_TYPE_COUNT
};

/// What the clock over a food counts. As a condition, `FOOD_TIMER_TYPE_COUNT` asks for nothing.
enum class FOOD_TIMER_TYPE {
    COOKING,
    COOKED,  ///< the time until it burns
    BOOST_TIME,
    HIDING,
    COOKING_OR_BOOST_TIME,
    FOOD_TIMER_TYPE_COUNT
};

/// What an animation says about the food.
enum class ANIMATION_MEANING_TYPE { IS_BURNT, IS_TRASH, IS_MULTI_SPEED_WHEN_FLASH_FRY, ANIMATION_MEANING_TYPE_COUNT };

/// Which booster a picture in the kitchen stands for.
enum class IMAGE_MEANING_TYPE { IS_DOUBLE_COIN_ICON, IS_NO_BURNT_ICON, IMAGE_MEANING_TYPE_COUNT };
