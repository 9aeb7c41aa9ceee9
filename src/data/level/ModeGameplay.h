#pragma once

/// What a level asks of the player; it has several of these at once.
enum class MODE_GAMEPLAY {
    NONE,
    COIN,                           ///< earn coins
    TIME,                           ///< there is a clock
    CUSTOMER_NO_LEAVES,             ///< nobody leaves unserved
    NO_BURNT,                       ///< nothing burns
    NO_TRASH,                       ///< nothing is thrown away
    RUSH_HOUR,                      ///< serve customers
    SERVED_FOOD,                    ///< serve dishes
    LIKE,                           ///< make customers happy
    AUTO_SELECT_TIME_OR_RUSH_HOUR,  ///< for tutorials: the clock if there is one, else the rush hour
    MODE_GAMEPLAY_COUNT
};
