#pragma once

#include <cstdint>
#include <filesystem>

struct FileConfigure;

/// A folder of the player that was made for downloads. Beside these lies the save, so nothing that a server sends goes
/// anywhere else.
struct DownloadFolder {
    std::filesystem::path path;  ///< below the persistent folder
    std::uint64_t maxBytes;      ///< the most that one download may bring, both as it comes and unpacked

    /// Where the file belongs. Throws when it would lie in none of them.
    static const DownloadFolder& For(const FileConfigure& file);
    /// Where it is saved. Throws as well.
    static std::filesystem::path PathOf(const FileConfigure& file);
    /// Deletes what killed runs have left of their downloads. None may be running.
    static void TidyAll();
};
