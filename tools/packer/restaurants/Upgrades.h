#pragma once

#include <string>
#include <vector>

namespace engine {
class FieldList;
}

namespace packer {

/// One play of all there are: stage 1 of every level comes first, then stage 2 of every level.
struct Play {
    int stage = 0, level = 0;
    auto operator<=>(const Play&) const = default;
    std::string Name() const { return "level " + std::to_string(level) + ", stage " + std::to_string(stage); }
};

/// Something that the player can improve. Each list has a value for every level of it; one without values doesn't know
/// such a thing.
struct UpgradeLine {
    int id = 0;
    std::string name;
    int opens = 1;  ///< the restaurant's level from which on it is there
    std::vector<int> slots, cook, burn, coins;

    /// The last value stands for all later ones.
    static int At(const std::vector<int>& values, int rank, int none = 0);
    void Fields(engine::FieldList& f);
};

struct Purchase {
    std::string line;
    Play due;  ///< after it the money is there
    void Fields(engine::FieldList& f);
};

/// What can be improved in a restaurant, and in which order a player does it.
struct Upgrades {
    std::vector<UpgradeLine> machines, ingredients;
    std::vector<Purchase> purchases;

    /// None for an unknown name.
    const UpgradeLine* Find(std::string_view name) const;
    /// How many levels a line has; 1 for an unknown one.
    int Levels(std::string_view name) const;
    /// How often a player has improved it by then.
    int RankAt(std::string_view name, Play play) const;

    void Fields(engine::FieldList& f);
};

}  // namespace packer
