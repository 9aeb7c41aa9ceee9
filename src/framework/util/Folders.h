#pragma once

#include "engine/assets/Paths.h"

// Where the game keeps the files that it writes. What the game came with lies as text under the same relative paths
// among the packaged content.
namespace Korvane::Utilities {

inline constexpr const char* RUNTIME_DATA_FOLDER_NAME = "RuntimeData";
inline constexpr const char* DOWNLOADED_FOLDER_NAME = "Downloaded";
inline constexpr const char* ASSET_BUNDLE_FOLDER_NAME = "AssetBundleBuilds";

inline Paths::Path GetProjectPath() { return Paths::Persistent(); }

inline Paths::Path GetRuntimeDataFolderPath_Resources() { return RUNTIME_DATA_FOLDER_NAME; }
inline Paths::Path GetDownloadedFolderPath_Resources() {
    return GetRuntimeDataFolderPath_Resources() / DOWNLOADED_FOLDER_NAME;
}

inline Paths::Path GetRuntimeDataFolderPath() { return GetProjectPath() / GetRuntimeDataFolderPath_Resources(); }
inline Paths::Path GetDownloadedFolderPath() { return GetProjectPath() / GetDownloadedFolderPath_Resources(); }

}  // namespace Korvane::Utilities
