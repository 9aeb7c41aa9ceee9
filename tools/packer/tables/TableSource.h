#pragma once

#include <string>
#include <string_view>

struct ConfigTables;

namespace packer {

struct Pack;
class Source;

/// A design table. The game's own records check it, and it is written as the game reads it.
void PackTable(const Source& source, Pack& out);
/// A text as the game reads its data files.
void AddEnciphered(const std::string& path, std::string_view text, Pack& out);
/// The same as `PackTable` for a table that was filled in here.
void AddTable(std::string_view name, const ConfigTables& tables, Pack& out);

}  // namespace packer
