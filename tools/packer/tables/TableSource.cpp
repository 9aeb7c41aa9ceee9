#include "packer/tables/TableSource.h"

#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "packer/Pack.h"
#include "packer/SourceKind.h"

namespace packer {

static void Add(const ConfigFile& file, const ConfigTables& tables, Pack& out) {
    const std::string name = "FileConfigs/" + std::string(file.name);
    out.Add(name, "text", name + ".json", EncryptUtils::EncryptStringDefault(ToText(file.write(tables))));
}

void PackTable(const Source& source, Pack& out) {
    const ConfigFile& file = ConfigFile::Named(source.Name());
    ConfigTables tables;
    file.read(engine::ParseJson(source.text), tables, engine::Strict);
    Add(file, tables, out);
}

void PackCatalogues(Pack& out) {
    ConfigTables tables;
    tables.tableBundleUI.data = {{"ui_bundle", {}}, {"atlas_bundle", {}}, {"map_bg", {}}, {"sound_bundle", {}}};
    for (const char* name : {"table_audio", "table_bundle_ui", "table_bundle_gameplay"})
        Add(ConfigFile::Named(name), tables, out);
}

}  // namespace packer
