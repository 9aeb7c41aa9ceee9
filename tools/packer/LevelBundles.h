#pragma once

#include <map>
#include <string>

namespace packer {

struct Pack;

/// Puts what all levels share where the level looks for it: screens that the packaged content has already, in a bundle
/// of their own that can be downloaded anew.
void AddLevelBundles(std::map<std::string, Pack>& packs);

}  // namespace packer
