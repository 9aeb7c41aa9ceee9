/*
 * Copies assets that other packs already hold into the pack with the empty name, under the names
 * by which a level asks for them. The table `bundles` says which assets go together; each group
 * becomes a zip file that is itself stored as a text asset. The search sees only what `packs`
 * holds at the time of the call, so they have to be filled before.
 */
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
        // The ending is cut but the dot stays: "a/menu.json" gives "a/menu.", which takes
        // "a/menu.png" along but not "a/menu2.png".
        const std::string begin = found->file.substr(0, found->file.rfind('.') + 1);
        for (const auto& [file, content] : pack.files)
            if (file.starts_with(begin)) out.files[file] = content;
        out.assets.push_back({name, found->kind, found->file});
        // `out` can be one of `packs`, and then the line above may have moved the assets that
        // `found` points into, so the search must end here.
        return;
    }
}

static std::string PathOfGeneral(const char* bundle) {
    return std::string("RuntimeData/Downloaded/General/Bundles/") + bundle + PRE_NAME_FILE_iN_RESOURCES;
}

/// By bundle: what it holds, and what that is called elsewhere.
static const std::map<std::string, std::map<std::string, std::string>> bundles{
    {PathOfGeneral(GENERAL_BUNLE_FILENAME),
     {{"Timer", "Prefabs/UI/GamePlay/Timer"},
      {"OrderFoodPanel", "Prefabs/UI/GamePlay/OrderFoodPanel"},
      {"UI Canvas", "Prefabs/UI/GamePlay/UI Canvas"}}},
    {PathOfGeneral(GENERAL_MENU_BUNLE_FILENAME), {{GENERAL_MENU_BUNLE_FILENAME, "menu"}}},
    {PathOfGeneral(GENERAL_TUTORIAL_BUNDLE), {{"UI Tutorial", "Prefabs/UI/GamePlay/UI Tutorial"}}},
    {"variables canvas", {{"variables canvas", "Prefabs/UI/DevTools/Variables"}}},
};

void AddLevelBundles(std::map<std::string, Pack>& packs) {
    Pack& open = packs[""];
    for (const auto& [path, assets] : bundles) {
        Pack content;
        for (const auto& [name, asset] : assets) AddAsset(packs, asset, name, content);
        if (!content.assets.empty()) open.Add(path, "text", path, content.ToBundle());
    }
    AddAsset(packs, "Prefabs/UI/GamePlay/TouchGo", std::string("Gameplay/") + TOUCH_GO_FILENAME, open);
}

}  // namespace packer
