#include "packer/tables/TableSource.h"

#include "data/config/EncryptUtils.h"
#include "data/tables/ConfigFile.h"
#include "data/tables/ConfigTables.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/sounds/SoundSource.h"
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

/// Which clips loop, which are music, and which begin even in a pause.
static void ListSounds(const std::map<std::string, std::string>& sources, TableAudio& table) {
    table.data = {{"audio_loop", {}}, {"audio_music", {}}, {"audio_ignor_pause", {}}};
    for (const auto& [file, text] : sources) {
        if (!file.starts_with("sounds/")) continue;
        Faults known;  // reported when the sounds were made
        for (const auto& [name, sound] : ReadSounds(engine::ParseJson(text), file, known)) {
            if (sound.loop) table.data["audio_loop"].push_back(name);
            if (sound.music) table.data["audio_music"].push_back(name);
            if (sound.inPause) table.data["audio_ignor_pause"].push_back(name);
        }
    }
}

void PackCatalogues(const std::map<std::string, std::string>& sources, Pack& out) {
    ConfigTables tables;
    ListSounds(sources, tables.tableAudio);
    tables.tableBundleUI.data = {{"ui_bundle", {}}, {"atlas_bundle", {}}, {"map_bg", {}}, {"sound_bundle", {}}};
    for (const char* name : {"table_audio", "table_bundle_ui", "table_bundle_gameplay"})
        Add(ConfigFile::Named(name), tables, out);
}

}  // namespace packer
