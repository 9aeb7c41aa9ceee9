#include "packer/LevelBundles.h"

#include <algorithm>

#include "packer/Pack.h"
#include "simulation/restaurant/MorvikUtilities.h"

namespace packer {

using namespace MorvikUtilities;

/// A screen of the level under the name that the level has for it, if the sources have it.
static void AddScreen(const std::map<std::string, Pack>& packs, const std::string& screen, const std::string& name,
                      Pack& out) {
    for (const auto& [bundle, pack] : packs)
        for (const Pack::Asset& asset : pack.assets)
            if (asset.name == "Prefabs/UI/GamePlay/" + screen)
                return out.Add(name, asset.kind, asset.file, engine::AsText(pack.files.at(asset.file)));
}

void AddLevelBundles(std::map<std::string, Pack>& packs) {
    Pack general;
    for (const char* name : {"Timer", "OrderFoodPanel", "UI Canvas"}) AddScreen(packs, name, name, general);
    const std::string path =
        std::string("RuntimeData/Downloaded/General/Bundles/") + GENERAL_BUNLE_FILENAME + PRE_NAME_FILE_iN_RESOURCES;
    Pack& open = packs[""];
    if (!general.assets.empty()) open.Add(path, "text", path, general.ToBundle());
    AddScreen(packs, TOUCH_GO_FILENAME, std::string("Gameplay/") + TOUCH_GO_FILENAME, open);
}

}  // namespace packer
