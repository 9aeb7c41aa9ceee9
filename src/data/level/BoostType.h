#pragma once

/// The boosters, and the two stored continues of a level that came to its end: more time and more customers.
enum class BOOST_TYPE { MONEY_MAKER, TEFLON, FLASH_FRY, LOLLIPOP, HAPPY_HOUR, GROCERIES, NMT, NMC, BOOST_TYPE_COUNT };
