#pragma once

namespace packer {

struct Restaurant;
class Source;

/// Reports dishes that no guest could ever get.
void CheckDishes(const Restaurant& restaurant, const Source& source);
/// Reports when the first levels have nothing to cook, and says whether they have.
bool HasFood(const Restaurant& restaurant, const Source& source);

}  // namespace packer
