#pragma once

#include "data/tables/RestaurantTables.h"

namespace packer {

struct Restaurant;

/// The table of what can be improved. A price is what a player can spare by then who only just reaches every goal.
UpgradeCfg MakeUpgradeTable(const Restaurant& restaurant);

}  // namespace packer
