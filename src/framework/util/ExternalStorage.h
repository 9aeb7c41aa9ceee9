#pragma once

#include <optional>
#include <string>

#include "engine/storage/Files.h"

namespace Korvane::Utilities {

/// Makes the folder when there is none.
bool CanCreateFolderAndCanWrite(const Files::Path& folder_path);

/// A folder that other apps see too, on a memory card or the like; none when there is none to write to. The one found
/// last is taken again, whatever the name. All of them are looked for below the folder that the device's setting
/// "storage_root" names; without it nothing is tried.
std::optional<Files::Path> GetExternalFolderPath(const std::string& folderName);

}  // namespace Korvane::Utilities
