/*
 * Builds the tables that list packed content: sounds by how they are played, and bundles by what
 * they hold. AddCatalogues gathers everything in one ConfigTables and writes three tables of it
 * into the open pack "". The sound lists come from the sources, the bundle lists from the assets
 * of the finished packs, so the other packs must be filled before it is called.
 */
#include "packer/tables/Catalogues.h"

#include <array>

#include "data/tables/ConfigTables.h"
#include "engine/base/Records.h"
#include "engine/ui/Markup.h"
#include "packer/Downloads.h"
#include "packer/Faults.h"
#include "packer/Pack.h"
#include "packer/restaurants/SharedFiles.h"
#include "packer/sounds/SoundSource.h"
#include "packer/Source.h"
#include "packer/tables/TableSource.h"

namespace packer {

using Lists = std::map<std::string, std::vector<AssetModel>>;

// Without a slash rfind gives npos, and npos + 1 wraps to 0, so the whole path is returned.
static std::string LastPart(const std::string& path) { return path.substr(path.rfind('/') + 1); }

// The key and the name come from the asset, both paths from the bundle, so all assets of one
// bundle share their paths.
static AssetModel Entry(const std::string& bundle, const std::string& asset) {
    return {.key_bundle = LastPart(asset),
            .bundle_name = asset,
            .local_path = LastPart(bundle),
            .download_path = "RuntimeData/Downloaded/" + LastPart(bundle)};
}

/// Its root says what the analytics call it, and whether the start loads it.
static void AddScreen(AssetModel entry, std::string_view layout, Lists& to) {
    // Map pages go to a list of their own, with the number at the end of their name as id. They
    // return before the layout is parsed, so its key_code and common have no effect on them.
    if (entry.key_bundle.starts_with("PrefabMap")) {
        entry.id_res = NumberAtEnd(entry.key_bundle);
        to["map_bg"].push_back(entry);
        return;
    }
    const engine::Markup root = engine::Markup::Parse(layout, entry.bundle_name);
    if (root.Find("key_code")) entry.key_code = root.Get("key_code");
    if (root.Get("common") == "yes") entry.type = BundleType::Common;
    to["ui_bundle"].push_back(entry);
}

static void AddBundle(const std::string& bundle, const Pack& pack, Lists& to) {
    bool hasSounds = false;
    for (const Pack::Asset& asset : pack.assets) {
        AssetModel entry = Entry(bundle, asset.name);
        if (asset.kind == "template") AddScreen(entry, engine::AsText(pack.files.at(asset.file)), to);
        if (asset.kind == "atlas") {
            if (asset.name.starts_with("common")) entry.type = BundleType::Common;
            to["atlas_bundle"].push_back(entry);
        }
        // Clips get no entries of their own. However many there are, the bundle is listed once
        // below, as its own asset.
        hasSounds |= asset.kind == "clip";
    }
    if (!hasSounds) return;
    AssetModel sounds = Entry(bundle, bundle);
    sounds.id_res = NumberAtEnd(bundle);
    // -1 means that the name has no number at its end, so the sounds belong to no single
    // restaurant and are marked as common.
    if (sounds.id_res == -1) sounds.type = BundleType::Common;
    to["sound_bundle"].push_back(sounds);
}

/// Which clips loop, which are music, and which begin even in a pause. The game goes by their names, so this is the
/// same for all restaurants that have one of that name.
static void ListSounds(const Sources& sources, TableAudio& table, Faults& faults) {
    // The order must match that of the three flags filled in below, as both are read by the same
    // index.
    constexpr std::array lists{"audio_loop", "audio_music", "audio_ignor_pause"};
    struct Sound {
        std::string file;
        std::array<bool, 3> isListed;
    };
    std::map<std::string, Sound> all;
    for (const auto& [file, text] : sources) {
        if (!file.starts_with("sounds/") && !file.ends_with("/sounds.json")) continue;
        Faults known;  // reported when the sounds were made
        for (const auto& [name, source] : ReadSounds(engine::ParseJson(text), file, known)) {
            const Sound sound{file, {source.loop, source.music, source.inPause}};
            // try_emplace keeps the first sound of a name, and later ones are only compared with
            // it. Their own flags never reach the table.
            const Sound& first = all.try_emplace(name, sound).first->second;
            if (first.isListed != sound.isListed)
                faults.Add(sound.file, name, "\"loop\", \"music\" and \"inPause\" must be as in assets/" + first.file);
        }
    }
    for (std::size_t i = 0; i < lists.size(); ++i) {
        // Creates the list even if no sound belongs in it. The names come out sorted, since they
        // are the keys of a map.
        std::vector<std::string>& names = table.data[lists[i]];
        for (const auto& [name, sound] : all)
            if (sound.isListed[i]) names.push_back(name);
    }
}

void AddCatalogues(const Sources& sources, const std::vector<PackVersion>& versions, std::map<std::string, Pack>& packs,
                   Faults& faults) {
    ConfigTables tables;
    ListSounds(sources, tables.tableAudio, faults);
    tables.tableBundleGameplay.data = AddManifest(sources, versions, packs[""], faults);
    AddBuildInfo(sources, versions, packs[""]);
    // All four lists are there from the start, so one that gets no entry is still written, as an
    // empty list.
    tables.tableBundleUI.data = {{"ui_bundle", {}}, {"atlas_bundle", {}}, {"map_bg", {}}, {"sound_bundle", {}}};
    for (const auto& [bundle, pack] : packs)
        if (!bundle.empty()) AddBundle(bundle, pack, tables.tableBundleUI.data);
    // Must come last, when the data of all three tables is complete.
    for (const char* name : {"table_audio", "table_bundle_ui", "table_bundle_gameplay"})
        AddTable(name, tables, packs[""]);
}

}  // namespace packer
