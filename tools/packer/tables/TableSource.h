#pragma once

#include <map>
#include <string>

namespace packer {

struct Pack;
struct Source;

/// A design table. The game's own records check it, and it is written as the game reads it.
void PackTable(const Source& source, Pack& out);
/// The tables that list what is packed have no sources of their own. Takes the texts of all sources by path.
void PackCatalogues(const std::map<std::string, std::string>& sources, Pack& out);

}  // namespace packer
