/*
 * Keeps the lists of the bundle catalogue in one static map and answers from it which bundle is
 * meant and where its file lies. GetListUIModel has to run first, as lookups before it find only
 * empty lists. Paths are settled at each call, the downloaded copy before the packaged one.
 */
#include "content/bundles/AssetBundleSupport.h"

#include <algorithm>

#include "content/bundles/AssetBundleLoader.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/storage/Files.h"

namespace AssetBundleSupport {

static Static<std::map<BundleList, std::vector<AssetModel>>> lists;

void GetListUIModel(const Catalogue& dataModel) {
    // Filled aside and moved in at the end, so a throw half-way leaves the old lists whole. After
    // that move, pointers from Find and references from All that were taken earlier are no longer
    // valid.
    std::map<BundleList, std::vector<AssetModel>> taken;
    for (const auto& [list, name] : EnumNames<BundleList>()) {
        const auto found = dataModel.find(std::string(name));
        if (found == dataModel.end()) throw Error("The catalogue of bundles has no \"" + std::string(name) + "\"");
        taken[list] = found->second;
    }
    lists = std::move(taken);
}

const std::vector<AssetModel>& All(BundleList list) { return (*lists)[list]; }

std::vector<AssetModel> Common(BundleList list) {
    std::vector<AssetModel> common;
    std::ranges::copy_if(All(list), std::back_inserter(common),
                         [](const AssetModel& entry) { return entry.type == BundleType::Common; });
    return common;
}

std::filesystem::path GetReadPath(const AssetModel& uiModel, const std::string& keyHasFile) {
    // A stored version isn't enough: when the file itself isn't there, the packaged copy is read.
    if (DataManager::GetDataModel().downloadKey.GetInt(keyHasFile) != 0)
        if (const auto downloaded = Paths::Inside(Paths::Persistent(), uiModel.download_path);
            std::filesystem::is_regular_file(downloaded))
            return downloaded;
    return GetPathByPlatform(uiModel.local_path);
}

std::filesystem::path GetPathByPlatform(const std::string& pathInput) {
    return Paths::Inside(Paths::Application() / "Android", pathInput);
}

std::string GetPrefabMapByRestId(int rest_id) {
    const AssetModel* entry = Find(BundleList::map_bg, &AssetModel::id_res, rest_id);
    return entry ? entry->key_bundle : "";
}

bool CheckHasMapLoading() {
    const auto loader = AssetBundleLoader::Instance();
    // Without a loader no map counts as being loaded.
    const bool isLoading = loader && loader->IsMapBeingGiven();
    if (isLoading) Log::Info("HasMapLoading");
    return isLoading;
}

}  // namespace AssetBundleSupport
