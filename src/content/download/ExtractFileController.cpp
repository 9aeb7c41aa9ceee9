/*
 * Unpacks into a folder beside the archive first, so that the installed files stay untouched until
 * extraction has succeeded.
 */
#include "content/download/ExtractFileController.h"

#include "content/download/DownloadFolder.h"
#include "data/tables/FileConfigure.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Files.h"

void ExtractFileController::StartUnzip(const FileConfigure& file) {
    const auto archive = DownloadFolder::PathOf(file);
    const auto folder = archive.parent_path(), own = archive.stem();
    // For a/x.zip these are a/x.zip.unpacked and a/x.zip.old. The destructor removes all three on
    // every way out, a throw included.
    struct Unpacked {
        std::filesystem::path archive, folder = archive.string() + ".unpacked", old = archive.string() + ".old";
        ~Unpacked() {
            std::error_code ignored;
            for (const auto& each : {archive, folder, old}) std::filesystem::remove_all(each, ignored);
        }
    } const unpacked{archive};

    for (const auto& left : {unpacked.folder, unpacked.old}) Files::DeleteFolder(left);  // by a run that was killed
    Archive::Extract(archive, unpacked.folder, DownloadFolder::For(file).maxBytes);
    if (Files::Exists(unpacked.folder / own)) {
        if (Files::Exists(folder / own)) Files::Move(folder / own, unpacked.old);  // to delete it takes a while
        Files::Move(unpacked.folder / own, folder / own);
    }
    // By now the folder of its own name has been moved out, so only the other files are left to
    // copy.
    Files::Copy(unpacked.folder, folder);
}
