#pragma once

#include <map>
#include <string>
#include <vector>

#include "packer/Source.h"

namespace engine {
class FieldList;
}

namespace packer {

struct Pack;

/// Has a folder for each restaurant.
inline constexpr const char* RestaurantPacks = "RuntimeData/Downloaded/Restaurant";
/// Only the first restaurant is packaged; players download the others.
inline bool ComesWithGame(int restaurant) { return restaurant == 1; }

/// The version of a restaurant's pack; a packaged one has none. Whoever has a lower one fetches it anew, so it rises by
/// itself when the pack changes, and only then. That is remembered among the sources, or each build folder would count
/// on its own.
struct PackVersion {
    int restaurant = 0, version = 0;
    std::string hash;  ///< of all that the game reads in it
    void Fields(engine::FieldList& f);
    bool operator==(const PackVersion&) const = default;

    /// Those of all restaurants, in their order. `before` is what they were when the content was made last.
    static std::vector<PackVersion> Of(const std::map<std::string, Pack>& packs,
                                       const std::vector<PackVersion>& before);

    /// The source that remembers them.
    static constexpr const char* File = "packs.json";
    /// None without such a source.
    static std::vector<PackVersion> Read(const Sources& sources);
    /// Its text.
    static std::string Write(const std::vector<PackVersion>& versions);
};

}  // namespace packer
