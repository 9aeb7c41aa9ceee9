/*
 * Forces written file data onto the disk with `fsync`, for one file or a whole folder tree.
 */
#include "storage/SyncFile.h"

#include <fcntl.h>
#include <unistd.h>

#include "base/Error.h"
#include "storage/Files.h"

namespace engine {

void SyncFile(const std::filesystem::path& path) {
    const int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isOnDisk = file >= 0 && fsync(file) == 0;
    // Kept now, because `close` may overwrite `errno`.
    const int reason = errno;
    if (file >= 0) close(file);
    if (!isOnDisk) Files::Fail("write", path, reason);
}

void SyncFolder(const std::filesystem::path& folder) {
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!entry.is_regular_file()) continue;
        try {
            SyncFile(entry.path());
        } catch (const Error&) {
            // A file that vanished after it was listed is no failure; one that is still there is.
            if (Files::Exists(entry.path())) throw;
        }
    }
}

}  // namespace engine
