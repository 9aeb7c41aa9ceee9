#include "framework/util/ExternalStorage.h"

#include <vector>

#include "engine/assets/Paths.h"
#include "engine/base/Error.h"
#include "engine/storage/Settings.h"

namespace Korvane::Utilities {

using Files::Path;

bool CanCreateFolderAndCanWrite(const Path& folder_path) {
    try {
        const Path probe = folder_path / "tmpfile_korvane";
        Files::WriteText(probe, "");
        Files::Delete(probe);
        return true;
    } catch (const Error&) {
        return false;
    }
}

/// None when it lies elsewhere, or nothing can be written there.
static std::optional<Path> MakeFolder(const Path& root, const Path& below) {
    try {
        const Path folder = Paths::Inside(root, below);
        return CanCreateFolderAndCanWrite(folder) ? std::optional(folder) : std::nullopt;
    } catch (const Error&) {
        return {};
    }
}

std::optional<Path> GetExternalFolderPath(const std::string& folderName) {
    constexpr const char* foundLast = "external_folder_path";
    const Path root = Settings::Device().GetString("storage_root");
    if (root.empty()) return {};

    std::vector<Path> folders;
    if (Settings::Has(foundLast)) folders.push_back(Path(Settings::GetString(foundLast)).lexically_relative(root));
    const std::string own = Paths::Persistent().lexically_relative(root);
    if (const std::size_t android = own.find("Android"); android != std::string::npos)
        folders.push_back(Path(own.substr(0, android)) / folderName);
    for (const char* storage :
         {"storage/sdcard0", "storage/emulated/0", "storage/sdcard1", "storage", "sdcard", "mnt/sdcard"})
        folders.push_back(Path(storage) / folderName);

    for (const Path& below : folders) {
        const std::optional<Path> folder = MakeFolder(root, below);
        if (!folder) continue;
        Settings::SetString(foundLast, *folder);
        return folder;
    }
    return {};
}

}  // namespace Korvane::Utilities
