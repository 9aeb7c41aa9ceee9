#pragma once

#include <string>
#include <vector>

#include "engine/base/Random.h"
#include "simulation/level/DataFiles.h"
#include "simulation/restaurant/GameplayConfigs.h"

/// The dishes of one customer.
using Order = std::vector<std::string>;

/// Deals a level's orders in random order: exactly the shapes that the row counts, out of the dishes that it counts.
/// An item without dishes of its own in the row comes as its only dish. `files` names the files in errors.
struct OrderDealFiles {
    std::string levels, configuration;
};
std::vector<Order> DealOrders(const MenuDataStructure& menu, const MenuDataRow& row, const OrderDealFiles& files,
                              RandomSource& random = Random::Source());

/// Deals orders of one to three dishes until there are `dishes` or a few more. All items of the menu are equally
/// frequent.
std::vector<Order> DealEndlessOrders(const MenuDataStructure& menu, int dishes);
