#pragma once

namespace packer {

struct Pack;
struct Restaurant;

/// Adds what the bundle of a restaurant's atlas holds besides the pictures: an object for each dish, as it lies in an
/// order, and the recipes, as far as the restaurant has a menu.
void AddDishTemplates(const Restaurant& restaurant, Pack& atlas);

}  // namespace packer
