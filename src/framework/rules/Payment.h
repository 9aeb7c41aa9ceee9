#pragma once

#include <functional>

#include "data/analytics/CurrencyCause.h"
#include "data/level/BoostType.h"
#include "data/tables/GameRewards.h"

namespace GameUtils {

/// What something costs. Everything that the player buys for coins or gems is paid with `Pay`:
///
///     if (GameUtils::Pay({.coins = row.costCoin, .gems = row.costGem, .resId = restaurant},
///                        {EVENT_NAME::BUY_UPGRADE, CURRENCY_CHANGE_LOCATION::MAP, row.configName},
///                        [&] { SaveUpgradeData(row); }))
///         ShowSuccess();
///
/// What has a price in coins and one in gems is paid with both. Who has enough of only one pays that one alone.
struct Price {
    int coins = 0, gems = 0;
    int resId = GameRewardItem::CurrentRestaurant;  ///< whose coins they are, as in a reward
    bool needsBoth = false;                         ///< one of the two alone doesn't do
};

/// When the player can't pay: a notice whose OK opens the store, or whatever the caller makes of it.
enum class IfShort { OFFER_STORE, NOTHING };

bool CanPay(const Price& price);

/// Takes the price, then `grant` gives what was bought, and at the end the screens hear of it, once. False when the
/// balance doesn't suffice; then nothing changes.
bool Pay(const Price& price, const CurrencyCause& cause, const std::function<void()>& grant = {},
         IfShort ifShort = IfShort::OFFER_STORE);

/// The same for boosters, which cost gems wherever they are sold.
bool BuyBoosters(BOOST_TYPE booster, int number, int gems, CURRENCY_CHANGE_LOCATION location);

}  // namespace GameUtils
