#pragma once

#include <array>

#include "data/level/BoostType.h"
#include "devtools/cheats/CheatManager.h"

struct BoosterCheat {
    BOOST_TYPE booster;
    CHEAT_TAG tag;
};

/// With which a tester can have as many as wanted, in the order of the rows of the cheat panel.
inline constexpr std::array boosterCheats{
    BoosterCheat{BOOST_TYPE::LOLLIPOP, CHEAT_TAG::BOOST_LOLLIPOP_ACTIVE},
    BoosterCheat{BOOST_TYPE::GROCERIES, CHEAT_TAG::BOOST_GROCERIES_ACTIVE},
    BoosterCheat{BOOST_TYPE::HAPPY_HOUR, CHEAT_TAG::BOOST_HAPPY_HOUR_ACTIVE},
    BoosterCheat{BOOST_TYPE::FLASH_FRY, CHEAT_TAG::BOOST_FLASH_FRY_ACTIVE},
    BoosterCheat{BOOST_TYPE::MONEY_MAKER, CHEAT_TAG::BOOST_MONEY_MAKER_ACTIVE},
    BoosterCheat{BOOST_TYPE::TEFLON, CHEAT_TAG::BOOST_TEFLON_ACTIVE},
};
