#pragma once

#include "data/tables/RestaurantTables.h"

/// Buys levels of kitchen items.
namespace UpgradePurchase {

/// What came of a press on the upgrade button.
enum class Result { Bought, CoinsMissing, GemsMissing };

/// Takes the price and saves the level, or does nothing.
Result Buy(int resId, const UpgradeData& row);

/// With all coins that there are, and gems for the rest. False when there are fewer gems.
bool BuyWithGems(int resId, const UpgradeData& row, int gems);

}  // namespace UpgradePurchase
