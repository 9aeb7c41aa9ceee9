#pragma once

#include <optional>
#include <string>

/// An entry of the bundle catalogue.
struct AssetModel {
    std::string key_bundle;         ///< the asset's name
    std::string key_code = "None";  ///< what the analytics call it
};

namespace AssetBundleSupport {

/// The screen of that name, none when there is no such screen.
std::optional<AssetModel> GetAssetModelUI(const std::string& bundle_name);

}  // namespace AssetBundleSupport
