#pragma once

#include <map>
#include <string>

#include "packer/Source.h"

namespace packer {

struct Pack;

/// Adds the design tables that list what is packed and so have no sources of their own. They come to the pack that lies
/// open, ""; the others go by the folder of their bundle.
void AddCatalogues(const Sources& sources, std::map<std::string, Pack>& packs, Faults& faults);

}  // namespace packer
