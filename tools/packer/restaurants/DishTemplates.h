#pragma once

namespace engine {
class JsonValue;
}

namespace packer {

struct Kitchen;
struct Pack;
struct Restaurant;

/// Adds a picture of each dish that is put together, for those that the source of the pictures doesn't have.
void AddDishPictures(const Kitchen& kitchen, engine::JsonValue& pictures);

/// Adds what the bundle of a restaurant's atlas holds besides the pictures: an object for each dish, as it lies in an
/// order, and the recipes, as far as the restaurant has a menu.
void AddDishTemplates(const Restaurant& restaurant, Pack& atlas);

}  // namespace packer
