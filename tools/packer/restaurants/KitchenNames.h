#pragma once

#include <map>
#include <string>
#include <vector>

namespace packer {

class Source;
struct Kitchen;
struct KitchenItem;
struct Place;
struct Restaurant;

/// What the records of a kitchen may name besides its items and dishes.
struct KitchenNames {
    std::vector<std::string> pictures, sounds;
    std::map<std::string, std::vector<std::string>> animations;  ///< by skeleton

    /// From the sources beside the kitchen and from those that all share.
    static KitchenNames Read(const Source& source, const Kitchen& kitchen);
    /// The states that it can be in: its animations, or what it is put together to.
    std::vector<std::string> StatesOf(const KitchenItem& item) const;
};

/// Reports each name in the records that stands for nothing.
void CheckKitchenNames(const Restaurant& restaurant, const KitchenNames& names, const Place& place);

}  // namespace packer
