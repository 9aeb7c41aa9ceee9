/*
 * Builds folder paths in layers: a function takes the path of another one and adds a name to it,
 * beginning at the persistent folder. The functions ending in `_Resources` give relative paths,
 * and the full ones put the project folder or the resources folder in front of them. Changing a
 * relative path therefore moves the written folder and its packaged counterpart together.
 */
#pragma once

#include "engine/assets/Paths.h"

// Where the game keeps the files that it writes. What the game came with lies as text under the same relative paths
// among the packaged content. With `withSeparator` a path ends in a slash.
namespace Korvane::Utilities {

using Paths::Path;

inline constexpr const char* RUNTIME_DATA_FOLDER_NAME = "RuntimeData";
inline constexpr const char* DOWNLOADED_FOLDER_NAME = "Downloaded";
inline constexpr const char* RUNTIME_TMP_FOLDER_NAME = "Temp";
inline constexpr const char* ASSET_BUNDLE_FOLDER_NAME = "AssetBundleBuilds";
inline constexpr const char* CHEAT_FOLDER_NAME = "Cheat";

// Joining an empty name is what adds the slash at the end.
inline Path EndedBy(bool withSeparator, const Path& folder) { return withSeparator ? folder / "" : folder; }

inline Path GetProjectPath(bool withSeparator = false) { return EndedBy(withSeparator, Paths::Persistent()); }
inline Path GetAssetsPath(bool withSeparator = false) { return EndedBy(withSeparator, GetProjectPath() / "Assets"); }
inline Path GetResourcesPath(bool withSeparator = false) {
    return EndedBy(withSeparator, GetAssetsPath() / "Resources");
}

inline Path GetRuntimeDataFolderPath_Resources(bool withSeparator = false) {
    return EndedBy(withSeparator, RUNTIME_DATA_FOLDER_NAME);
}
inline Path GetDownloadedFolderPath_Resources(bool withSeparator = false) {
    return EndedBy(withSeparator, GetRuntimeDataFolderPath_Resources() / DOWNLOADED_FOLDER_NAME);
}
inline Path GetRuntimeTempFolderPath_Resources(bool withSeparator = false) {
    return EndedBy(withSeparator, GetRuntimeDataFolderPath_Resources() / RUNTIME_TMP_FOLDER_NAME);
}

inline Path GetRuntimeDataFolderPath(bool withSeparator = false) {
    // The flag goes to the right-hand part, since the end of that part is the end of the whole
    // path. That part has to stay relative: joining an absolute path would drop the project
    // folder.
    return GetProjectPath() / GetRuntimeDataFolderPath_Resources(withSeparator);
}
inline Path GetDownloadedFolderPath(bool withSeparator = false) {
    return GetProjectPath() / GetDownloadedFolderPath_Resources(withSeparator);
}
inline Path GetRuntimeTempFolderPath(bool withSeparator = false) {
    return GetProjectPath() / GetRuntimeTempFolderPath_Resources(withSeparator);
}
inline Path GetRuntimeDataFolderPath_Resources_FullPathIO(bool withSeparator = false) {
    return GetResourcesPath() / GetRuntimeDataFolderPath_Resources(withSeparator);
}

}  // namespace Korvane::Utilities
