#include "content/bundles/AssetBundleSupport.h"

#include <algorithm>

#include "content/bundles/AssetBundleLoader.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Error.h"
#include "engine/storage/Files.h"
#include "engine/ui/Markup.h"

namespace AssetBundleSupport {

static Static<std::map<BundleList, std::vector<AssetModel>>> lists;

void GetListUIModel(const Catalogue& dataModel) {
    std::map<BundleList, std::vector<AssetModel>> taken;
    for (const auto& [list, name] : EnumNames<BundleList>) {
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
    if (DataManager::GetDataModel().downloadKey.GetInt(keyHasFile) != 0)
        if (const auto downloaded = Paths::Inside(Paths::Persistent(), uiModel.download_path);
            std::filesystem::is_regular_file(downloaded))
            return downloaded;
    return GetPathByPlatform(uiModel.local_path);
}

std::filesystem::path GetPathByPlatform(const std::string& pathInput) {
    return Paths::Inside(Paths::Application() / "Android", pathInput);
}

std::optional<AssetModel> GetAssetModelUI(const std::string& bundle_name) {
    if (const AssetModel* entry = Find(BundleList::ui_bundle, &AssetModel::key_bundle, bundle_name)) return *entry;
    // Screens that lie open in the packaged content need no entry.
    const BundlePtr& packaged = Resources::Packaged();
    if (!packaged) return {};
    for (const std::string& path : packaged->Names()) {
        if (!path.starts_with("Prefabs/UI/") || !path.ends_with("/" + bundle_name)) continue;
        const std::string file = packaged->FileOf(path);
        AssetModel entry{.key_bundle = bundle_name, .bundle_name = path};
        entry.key_code = Markup::Parse(AsText(packaged->Read(file)), file).Get("key_code");
        return entry;
    }
    return {};
}

std::string GetPrefabMapByRestId(int rest_id) {
    const AssetModel* entry = Find(BundleList::map_bg, &AssetModel::id_res, rest_id);
    return entry ? entry->key_bundle : "";
}

bool CheckHasMapLoading() {
    const auto loader = AssetBundleLoader::Instance();
    const bool isLoading = loader && loader->IsMapBeingGiven();
    if (isLoading) Log::Info("HasMapLoading");
    return isLoading;
}

}  // namespace AssetBundleSupport
