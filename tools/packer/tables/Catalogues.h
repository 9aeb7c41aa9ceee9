#pragma once

#include <map>
#include <string>

#include "packer/PackVersions.h"
#include "packer/Source.h"

namespace packer {

struct Pack;

/// Adds what lists all that is packed and so has no source of its own: design tables, and the manifest of downloads.
/// They come to the pack that lies open, ""; the others go by the folder of their bundle.
void AddCatalogues(const Sources& sources, const std::vector<PackVersion>& versions, std::map<std::string, Pack>& packs,
                   Faults& faults);

}  // namespace packer
