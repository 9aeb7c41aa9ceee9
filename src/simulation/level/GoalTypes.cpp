/*
 * Lists the modes behind each goal code and answers whether a code has a given mode. HasGoalMode
 * turns the code into a position in the table, and the small helpers of the header all go through
 * it.
 */
#include "simulation/level/GoalTypes.h"

#include <algorithm>

namespace GameUtils {

// The table is built on the first call and lives until the program ends, so callers may keep the
// reference.
const std::vector<std::vector<MODE_GAMEPLAY>>& GoalModes() {
    using enum MODE_GAMEPLAY;
    // The position is the code: a row put in or taken out in the middle changes the meaning of all
    // codes after it, and IsHardLevel names 15 to 20 by number. Each row holds exactly one of
    // `COIN`, `RUSH_HOUR`, `SERVED_FOOD` and `LIKE`; the rest are the clock and things that must
    // not happen.
    static const std::vector<std::vector<MODE_GAMEPLAY>> modes = {
        /*  1 */ {COIN},
        /*  2 */ {TIME, COIN},
        /*  3 */ {COIN, CUSTOMER_NO_LEAVES},
        /*  4 */ {TIME, COIN, NO_BURNT},
        /*  5 */ {TIME, COIN, NO_TRASH},
        /*  6 */ {TIME, COIN, CUSTOMER_NO_LEAVES},
        /*  7 */ {COIN, NO_TRASH},
        /*  8 */ {COIN, NO_BURNT},
        /*  9 */ {RUSH_HOUR},
        /* 10 */ {TIME, RUSH_HOUR},
        /* 11 */ {NO_BURNT, RUSH_HOUR},
        /* 12 */ {NO_TRASH, RUSH_HOUR},
        /* 13 */ {TIME, NO_BURNT, RUSH_HOUR},
        /* 14 */ {TIME, NO_TRASH, RUSH_HOUR},
        /* 15 */ {COIN, CUSTOMER_NO_LEAVES, NO_BURNT},
        /* 16 */ {COIN, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 17 */ {TIME, COIN, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 18 */ {TIME, COIN, CUSTOMER_NO_LEAVES, NO_BURNT},
        /* 19 */ {NO_BURNT, NO_TRASH, RUSH_HOUR},
        /* 20 */ {TIME, NO_BURNT, NO_TRASH, RUSH_HOUR},
        /* 21 */ {SERVED_FOOD},
        /* 22 */ {TIME, SERVED_FOOD},
        /* 23 */ {SERVED_FOOD, CUSTOMER_NO_LEAVES},
        /* 24 */ {TIME, SERVED_FOOD, NO_BURNT},
        /* 25 */ {TIME, SERVED_FOOD, NO_TRASH},
        /* 26 */ {TIME, SERVED_FOOD, CUSTOMER_NO_LEAVES},
        /* 27 */ {SERVED_FOOD, NO_TRASH},
        /* 28 */ {SERVED_FOOD, NO_BURNT},
        /* 29 */ {SERVED_FOOD, CUSTOMER_NO_LEAVES, NO_BURNT},
        /* 30 */ {SERVED_FOOD, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 31 */ {TIME, SERVED_FOOD, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 32 */ {TIME, SERVED_FOOD, CUSTOMER_NO_LEAVES, NO_BURNT},
        /* 33 */ {LIKE},
        /* 34 */ {TIME, LIKE},
        /* 35 */ {LIKE, CUSTOMER_NO_LEAVES},
        /* 36 */ {TIME, LIKE, NO_BURNT},
        /* 37 */ {TIME, LIKE, NO_TRASH},
        /* 38 */ {TIME, LIKE, CUSTOMER_NO_LEAVES},
        /* 39 */ {LIKE, NO_TRASH},
        /* 40 */ {LIKE, NO_BURNT},
        /* 41 */ {LIKE, CUSTOMER_NO_LEAVES, NO_BURNT},
        /* 42 */ {LIKE, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 43 */ {TIME, LIKE, CUSTOMER_NO_LEAVES, NO_TRASH},
        /* 44 */ {TIME, LIKE, CUSTOMER_NO_LEAVES, NO_BURNT},
    };
    return modes;
}

bool HasGoalMode(int isFinish, MODE_GAMEPLAY mode) {
    const auto& all = GoalModes();
    // Checked before the cast, which would turn a negative index into a huge one. Code 2 reads
    // index 1, `TIME` and `COIN`; 0 and 45 lie outside the 44 rows and have no mode.
    if (isFinish < 1 || isFinish > static_cast<int>(all.size())) return false;
    return std::ranges::count(all[static_cast<std::size_t>(isFinish) - 1], mode) > 0;
}

}  // namespace GameUtils
