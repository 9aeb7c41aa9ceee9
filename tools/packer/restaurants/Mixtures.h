#pragma once

#include <cstddef>
#include <vector>

namespace packer {

/// Some of several kinds, by number and in ascending order; a kind can be in it more than once.
using Mixture = std::vector<std::size_t>;

/// All that have at least one and at most so many. Smaller ones come first.
inline std::vector<Mixture> Mixtures(std::size_t kinds, std::size_t most) {
    std::vector<Mixture> all;
    for (std::size_t kind = 0; kind < kinds; ++kind) all.push_back({kind});
    for (std::size_t i = 0; i < all.size(); ++i)
        for (std::size_t next = all[i].back(); all[i].size() < most && next < kinds; ++next) {
            Mixture larger = all[i];
            larger.push_back(next);
            all.push_back(larger);
        }
    return all;
}

}  // namespace packer
