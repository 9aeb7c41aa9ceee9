/*
 * Decides where downloads may be saved and how large they may get. For matches a file against a
 * fixed list of folders and throws when none holds it; PathOf relies on that before it builds the
 * full path. The check works on the text of the path alone, so the file needn't exist yet.
 */
#include "content/download/DownloadFolder.h"

#include "content/download/AssetBundleDefine.h"
#include "data/tables/FileConfigure.h"
#include "engine/base/Error.h"
#include "engine/base/FirstWhere.h"
#include "engine/storage/NewFile.h"
#include "framework/util/Folders.h"
#include "liveops/event_popups/EventPopupManager.h"

static const std::vector<DownloadFolder>& All() {
    // Every start reads the tables whole; the packs of restaurants may be large.
    constexpr std::uint64_t million = 1'000'000, ofTables = 50 * million, ofPacks = 2000 * million;
    // The first folder that holds a file sets its limit, so the order would matter if one lay
    // inside another.
    static const std::vector<DownloadFolder> all{
        {AssetBundleDefine::KEY_GAME_CONFIGURE, ofTables},
        {AssetBundleDefine::PATH_JSON_CONFIGURE, ofTables},
        {Korvane::Utilities::GetDownloadedFolderPath_Resources(), ofPacks},
        {EventPopupManager::EVENT_POPUP_SAVE_PATH, ofPacks},
    };
    return all;
}

const DownloadFolder& DownloadFolder::For(const FileConfigure& file) {
    // Normalised first, so that ".." can't hide: "GameConfigure/../a.json" becomes "a.json", which
    // is "../a.json" as seen from "GameConfigure" and is refused.
    const std::filesystem::path path = (std::filesystem::path(file.save_path) / file.name_file).lexically_normal();
    const auto holdsIt = [&path](const DownloadFolder& folder) {
        const std::filesystem::path inside = path.lexically_relative(folder.path);
        // Empty means that the two paths can't be related, such as an absolute and a relative one;
        // "." is the folder itself, which is no file.
        return !inside.empty() && inside != "." && *inside.begin() != "..";
    };
    const DownloadFolder* found = FirstWhere(All(), holdsIt);
    if (!found) throw Error("No download may go to \"" + path.string() + "\"");
    return *found;
}

std::filesystem::path DownloadFolder::PathOf(const FileConfigure& file) {
    // Called only for its exception.
    For(file);
    return Paths::Inside(Paths::Persistent(), std::filesystem::path(file.save_path) / file.name_file);
}

void DownloadFolder::TidyAll() {
    for (const DownloadFolder& folder : All()) NewFile::DeleteLeftovers(Paths::Persistent() / folder.path);
}
