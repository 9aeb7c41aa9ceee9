#pragma once

#include <functional>

/// What testers can change in a level.
enum class CHEAT_TAG {
    FPS,
    STATS_MAN,
    COINS,
    GEMS,
    HEARTS,
    BOOST_TEFLON_ACTIVE,
    BOOST_FLASH_FRY_ACTIVE,
    BOOST_MONEY_MAKER_ACTIVE,
    BOOST_HAPPY_HOUR_ACTIVE,
    BOOST_LOLLIPOP_ACTIVE,
    BOOST_GROCERIES_ACTIVE,
    CURRENT_REST,
    CURRENT_LEVEL,
    CURRENT_STAGE,
    BUBBLE_WAIT_TIME,
    LEVEL_TIME,
    COMBO_TIME,
    HALF_CUSTOMERS,
    UPGRADE_INDEX,
    MULTI_SPINE_TIME,
    QUICKSILVER,
    UPGRADE_INDEX_2,
    FINISH_TUTORIAL,
    COUNT
};

/// Values that testers put in place of the real ones. On players' devices there are none.
namespace CheatManager {

inline bool IsActive(CHEAT_TAG) { return false; }
template <class Number>
Number GetValue(CHEAT_TAG, Number defaultValue) {
    return defaultValue;
}
/// Adds to the tester's value, or lets the caller change the real one.
inline void SetValueAppend(CHEAT_TAG, int, const std::function<void()>& onNotActive) { onNotActive(); }

}  // namespace CheatManager
