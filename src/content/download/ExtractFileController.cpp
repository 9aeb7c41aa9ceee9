#include "content/download/ExtractFileController.h"

#include "content/download/DownloadFolder.h"
#include "data/tables/FileConfigure.h"
#include "engine/base/Log.h"
#include "engine/storage/Archive.h"
#include "engine/storage/Files.h"

void ExtractFileController::StartUnzip(const FileConfigure& file) {
    const auto archive = DownloadFolder::PathOf(file);
    const auto folder = archive.parent_path(), own = archive.stem();
    struct Unpacked {
        std::filesystem::path archive, folder = archive.string() + ".unpacked";
        ~Unpacked() {
            Fenced([this] { Files::Delete(archive), Files::DeleteFolder(folder); });
        }
    } const unpacked{archive};

    Files::DeleteFolder(unpacked.folder);  // what a killed run left
    Archive::Extract(archive, unpacked.folder, DownloadFolder::For(file).maxBytes);
    if (Files::Exists(unpacked.folder / own)) {
        Files::DeleteFolder(folder / own);
        Files::Move(unpacked.folder / own, folder / own);
    }
    Files::Copy(unpacked.folder, folder);
}
