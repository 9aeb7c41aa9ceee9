#pragma once

#include "packer/restaurants/Mixtures.h"

namespace packer {

/// What an order can consist of: one to three entries of the menu.
using OrderShape = Mixture;

inline std::vector<OrderShape> OrderShapes(std::size_t menuItems) { return Mixtures(menuItems, 3); }

}  // namespace packer
