#pragma once

#include <filesystem>

namespace engine {

/// Waits until the disk has all that was written to the file, so that the end of the power can't take it any more.
/// Throws when that fails.
void SyncFile(const std::filesystem::path& path);
/// The same for all files in the folder and below. Others may come and go meanwhile, such as downloads on their way.
void SyncFolder(const std::filesystem::path& folder);

}  // namespace engine
