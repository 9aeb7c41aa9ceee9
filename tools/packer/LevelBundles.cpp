#include "packer/LevelBundles.h"

#include <algorithm>

#include "packer/Pack.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

using namespace MorvikUtilities;

/// An asset that some pack has, with all its files, under the name that the level has for it; nothing when no source
/// made it.
static void AddAsset(const std::map<std::string, Pack>& packs, const std::string& asset, const std::string& name,
                     Pack& out) {
    for (const auto& [bundle, pack] : packs) {
        const auto found = std::ranges::find(pack.assets, asset, &Pack::Asset::name);
        if (found == pack.assets.end()) continue;
        const std::string begin = found->file.substr(0, found->file.rfind('.') + 1);
        for (const auto& [file, content] : pack.files)
            if (file.starts_with(begin)) out.files[file] = content;
        out.assets.push_back({name, found->kind, found->file});
        return;
    }
}

static void AddBundle(const char* name, const Pack& bundle, Pack& out) {
    const std::string path = std::string("RuntimeData/Downloaded/General/Bundles/") + name + PRE_NAME_FILE_iN_RESOURCES;
    if (!bundle.assets.empty()) out.Add(path, "text", path, bundle.ToBundle());
}

void AddLevelBundles(std::map<std::string, Pack>& packs) {
    const std::string screens = "Prefabs/UI/GamePlay/";
    Pack general, menu;
    for (const char* name : {"Timer", "OrderFoodPanel", "UI Canvas"}) AddAsset(packs, screens + name, name, general);
    AddAsset(packs, "menu", GENERAL_MENU_BUNLE_FILENAME, menu);

    Pack& open = packs[""];
    AddBundle(GENERAL_BUNLE_FILENAME, general, open);
    AddBundle(GENERAL_MENU_BUNLE_FILENAME, menu, open);
    AddAsset(packs, screens + TOUCH_GO_FILENAME, std::string("Gameplay/") + TOUCH_GO_FILENAME, open);
}

}  // namespace packer
