#pragma once

#include <string_view>

struct ConfigTables;

namespace packer {

struct Pack;
struct Source;

/// A design table. The game's own records check it, and it is written as the game reads it.
void PackTable(const Source& source, Pack& out);
/// The same for a table that was filled in here.
void AddTable(std::string_view name, const ConfigTables& tables, Pack& out);

}  // namespace packer
