#pragma once

#include <string>

/// Common bundles are loaded when the game starts, the others when they are needed.
enum class BundleType { Normal, Common };

/// An asset and the bundle that holds it, as the catalogue lists them.
struct AssetModel {
    std::string key_bundle{};   ///< what the game calls the asset
    std::string bundle_name{};  ///< what the bundle calls it
    std::string local_path{};   ///< of the packaged bundle, below "Android"
    std::string download_path{};
    std::string key_code = "None";  ///< what analytics call the screen
    int id_res = -1;                ///< the restaurant that it belongs to
    BundleType type = BundleType::Normal;

    void Fields(auto& f) {
        f("key_bundle", key_bundle)("bundle_name", bundle_name)("local_path", local_path);
        f("download_path", download_path)("key_code", key_code)("id_res", id_res)("type", type);
    }
};
