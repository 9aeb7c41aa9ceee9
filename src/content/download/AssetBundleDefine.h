#pragma once

#include <string>

/// The keys of what can be downloaded. The version that was fetched last is stored under the same key.
namespace AssetBundleDefine {

inline constexpr const char* PATH_JSON_CONFIGURE = "JsonConfigure";  ///< where the packaged manifests lie
inline constexpr const char* KEY_GAME_CONFIGURE = "GameConfigure";   ///< the design tables, and their folder
inline constexpr const char* KEY_BUNDLE_UI = "BundleUI";             ///< screens, maps, atlases and common sounds
inline constexpr const char* KEY_BUNDLE_GENERAL = "BundleGeneral";   ///< what all restaurants share
inline constexpr const char* KEY_BUNDLE_CUSTOMER = "BundleCustomer";
inline constexpr const char* NAME_BUNDLE_RESTAURANT = "BundleRes";  ///< followed by the restaurant's number
inline constexpr const char* FILE_VERSION_CONFIGURE = "table_update_version.json";
inline constexpr const char* FILE_BUNDLE_EVENT = "iconEvent";  ///< the atlas of live events

inline std::string KeyOfRestaurant(int idRestaurant) { return NAME_BUNDLE_RESTAURANT + std::to_string(idRestaurant); }

}  // namespace AssetBundleDefine
