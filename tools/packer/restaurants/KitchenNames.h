#pragma once

#include <map>
#include <string>
#include <vector>

namespace packer {

class Source;
struct Kitchen;
struct KitchenItem;
struct Restaurant;

/// What the records of a kitchen may name besides its items and dishes.
struct KitchenNames {
    std::vector<std::string> pictures, sounds, customers;
    std::map<std::string, std::vector<std::string>> animations;  ///< by skeleton

    /// From the sources beside the kitchen and from those that all share.
    static KitchenNames Read(const Source& source, const Kitchen& kitchen);
    /// The states that it can be in: its animations, or what it is put together to.
    std::vector<std::string> StatesOf(const KitchenItem& item) const;
};

/// Reports each name that stands for nothing: in the kitchen that is the source, and of its dishes elsewhere.
void CheckKitchenNames(const Restaurant& restaurant, const Source& source);

}  // namespace packer
