#pragma once

#include <optional>
#include <vector>

#include "data/level/BoostType.h"

struct BoosterItemCfg;

/// One booster at a time costs less in the store; after some hours it is another one.
namespace BoosterSalesManager {

/// Those that the player has reached, in the order of the store.
std::vector<BOOST_TYPE> GetBoostersAvailable();

/// The last sale is over.
bool IsPassTimes();
/// A new sale can be drawn; it begins when the player looks at the boosters.
bool IsAvailable();
/// Draws and begins it.
void BeginSale();
/// None when chance has found no other one than last time.
std::optional<BOOST_TYPE> FindRandomBoosters();

std::optional<BOOST_TYPE> GetSaleBooster();
void SetSalseBooster(std::optional<BOOST_TYPE> booster);
/// The sale runs from now on.
void SaveTime();

/// Gems for a pack.
int GetPrice(const BoosterItemCfg& booster, bool isOnSale);

}  // namespace BoosterSalesManager
