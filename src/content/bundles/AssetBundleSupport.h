#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "data/tables/AssetModel.h"

/// The catalogue of bundles: which assets there are, in which bundle each lies, and whether the downloaded or the
/// packaged copy of that is read. `AssetBundleLoader` gives the assets themselves.
namespace AssetBundleSupport {

inline constexpr int DEFAULT_VERSION = 202360000;  ///< of content that was never downloaded

/// The lists of the catalogue, by the names that they have in its file.
enum class BundleList { ui_bundle, atlas_bundle, map_bg, sound_bundle };

using Catalogue = std::map<std::string, std::vector<AssetModel>>;
/// Throws when one of the lists is missing, and changes nothing then.
void GetListUIModel(const Catalogue& dataModel);

const std::vector<AssetModel>& All(BundleList list);
/// Those that are loaded when the game starts.
std::vector<AssetModel> Common(BundleList list);
/// The first whose field has that value, none when there is none:
/// `Find(BundleList::map_bg, &AssetModel::id_res, 3)`.
template <class T>
const AssetModel* Find(BundleList list, T AssetModel::*field, const T& value) {
    for (const AssetModel& entry : All(list))
        if (entry.*field == value) return &entry;
    return nullptr;
}

/// The downloaded bundle if there is one and the download `keyHasFile` has been completed, otherwise the packaged one.
std::filesystem::path GetReadPath(const AssetModel& uiModel, const std::string& keyHasFile);
std::filesystem::path GetPathByPlatform(const std::string& pathInput);

/// None for an unknown screen.
inline const AssetModel* GetAssetModelUI(const std::string& bundle_name) {
    return Find(BundleList::ui_bundle, &AssetModel::key_bundle, bundle_name);
}
/// Whether the content holds the screen of that path, "Prefabs/UI/Map/UIRate".
inline bool HasScreen(const std::string& path) { return GetAssetModelUI(path.substr(path.rfind('/') + 1)) != nullptr; }
/// What the background of a restaurant's map is called; empty when it has none.
std::string GetPrefabMapByRestId(int rest_id);
/// Somebody is being given the background of a map.
bool CheckHasMapLoading();

}  // namespace AssetBundleSupport
