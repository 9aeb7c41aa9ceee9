#include "content/packs/AssetBundleGamePlay.h"

#include "engine/assets/Paths.h"
#include "engine/base/Static.h"

namespace AssetBundleGamePlay {

static Static<FileList> packs;

void GetDataFromFile(FileList data) { packs = std::move(data); }

std::filesystem::path GetPathSaveRestaurant(int idRestaurant) {
    const FileConfigure* pack = packs->Find("BundleRes" + std::to_string(idRestaurant));
    if (!pack) return {};
    return Paths::Inside(Paths::Persistent(), std::filesystem::path(pack->save_path) / pack->name_file)
        .replace_extension();
}

}  // namespace AssetBundleGamePlay
