#pragma once

#include <map>
#include <string>

namespace packer {

class Faults;
struct Pack;

/// Adds the design tables that list what is packed and so have no sources of their own. They come to the pack that lies
/// open, ""; the others go by the folder of their bundle. `sources` are the texts of all sources by path.
void AddCatalogues(const std::map<std::string, std::string>& sources, std::map<std::string, Pack>& packs,
                   Faults& faults);

}  // namespace packer
