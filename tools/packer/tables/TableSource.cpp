/*
 * Turns a design table into an enciphered text in the pack. The JSON goes through the game's own
 * records and is written anew from them, so the pack holds their form of the table, not the
 * source's.
 */
#include "packer/tables/TableSource.h"

#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "packer/Pack.h"
#include "packer/Source.h"

namespace packer {

void PackTable(const Source& source, Pack& out) {
    ConfigTables tables;
    ConfigFile::Named(source.Name()).read(source.Json(), tables, engine::Strict);
    AddTable(source.Name(), tables, out);
}

void AddTable(std::string_view name, const ConfigTables& tables, Pack& out) {
    AddEnciphered("FileConfigs/" + std::string(name), ToText(ConfigFile::Named(name).write(tables)), out);
}

void AddEnciphered(const std::string& path, std::string_view text, Pack& out) {
    out.Add(path, "text", path + ".json", EncryptUtils::EncryptStringDefault(text));
}

}  // namespace packer
