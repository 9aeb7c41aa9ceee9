#pragma once

#include <map>
#include <string>
#include <vector>

namespace engine {
class FieldList;
}

namespace packer {

struct Pack;

/// Has a folder for each restaurant.
inline constexpr const char* RestaurantPacks = "RuntimeData/Downloaded/Restaurant";
/// Only the first restaurant is packaged; players download the others.
inline bool ComesWithGame(int restaurant) { return restaurant == 1; }

/// The version of a restaurant's pack. Whoever has a lower one fetches it anew, so it rises by itself when the pack
/// changes, and only then.
struct PackVersion {
    int restaurant = 0, version = 0;
    std::string hash;  ///< of all its files
    void Fields(engine::FieldList& f);

    /// Those of all restaurants, in their order. `before` is what they were when the content was made last.
    static std::vector<PackVersion> Of(const std::map<std::string, Pack>& packs,
                                       const std::vector<PackVersion>& before);
};

}  // namespace packer
