/*
 * Sorts the known restaurant packs into those that must be fetched before the map opens and those
 * that are updated in the background, and tells which can be used. GetDataFromFile has to store
 * the table first, since the sorting and the lookups by restaurant read it. A downloaded version
 * of 0 stands for a pack that isn't there or has to come anew.
 */
#include "content/packs/AssetBundleGamePlay.h"

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadController.h"
#include "content/download/DownloadDefine.h"
#include "content/download/DownloadFolder.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/storage/Files.h"

namespace AssetBundleGamePlay {

using AssetBundleDefine::KeyOfRestaurant;
using DownloadDefine::GetDownloadedVersion;

static constexpr std::size_t NumFileGameplay = 13;  // in the pack of a restaurant

// The archive's path without its extension, which is where ExtractFileController puts the folder:
// x/a.zip gives x/a.
static std::filesystem::path FolderOf(const FileConfigure& pack) {
    return DownloadFolder::PathOf(pack).replace_extension();
}

static void OnGetBundleAutoUpdate() {
    // Has to be read before the loop, which fills the same list. Read afterwards, it would be true
    // whenever there is something to fetch, and no download would start.
    const bool isUpdating = !ListBundleAutoUpdate->Empty();  // then the new ones join the list
    for (const auto& [key, file] : *ListBundleGamePlay) {
        const bool wasDownloaded = GetDownloadedVersion(key) != 0, isPackaged = key == KeyOfRestaurant(1);
        if (!wasDownloaded && !isPackaged) continue;
        // One that was deleted comes again; until then the game does without it. Where nothing newer can be fetched,
        // the packaged one is the newest, and an earlier download would hide it.
        if (wasDownloaded && (!Files::Exists(FolderOf(file)) || (isPackaged && file.version == 0)))
            DownloadDefine::SetKeyDownloadFile(key, 0);
        // With require_version 3 and version 5, a pack at 2 is forced, one at 4 is updated in the
        // background, and one at 5 is left alone unless it is marked as damaged.
        if (DownloadDefine::GetFileVersion(key) < file.require_version)
            ListBundleForceUpdate->Set(key, file);
        else if (GetDownloadedVersion(key) < file.version || DownloadDefine::IsDamaged(key))
            ListBundleAutoUpdate->Set(key, file);
    }
    if (!isUpdating && !ListBundleAutoUpdate->Empty())
        DownloadController::Instance()->OnDownloadListFile(ListBundleAutoUpdate, {});
}

void GetDataFromFile(FileList data) {
    ListBundleGamePlay = std::move(data);
    DataManager::SetKeyUnlockRes1();
    OnGetBundleAutoUpdate();
}

std::filesystem::path GetPathSaveRestaurant(int idRestaurant) {
    const FileConfigure* pack = ListBundleGamePlay->Find(KeyOfRestaurant(idRestaurant));
    return pack ? FolderOf(*pack) : std::filesystem::path();
}

bool CheckEnoughFileGameplay(int idRest) {
    // The packaged restaurant has no folder to count as long as no pack of it was downloaded.
    // After that it is checked like the others, and the count must match exactly.
    if (APIItemMapSupport::IsFirstRest(idRest) && GetDownloadedVersion(KeyOfRestaurant(idRest)) == 0) return true;
    const auto folder = GetPathSaveRestaurant(idRest);
    return Files::Exists(folder) && Files::List(folder).size() == NumFileGameplay;
}

void FetchAgain(int idRestaurant) {
    if (CheckHasBundleGamePlay(idRestaurant)) DownloadDefine::SetDamaged(KeyOfRestaurant(idRestaurant));
}

bool CheckHasBundleGamePlay(int idRestaurant) {
    const std::string key = KeyOfRestaurant(idRestaurant);
    // A version alone isn't enough: a pack that is no longer in the table counts as absent.
    return ListBundleGamePlay->Find(key) && GetDownloadedVersion(key) != 0;
}

bool CheckHasBundleGeneral() { return GetDownloadedVersion(AssetBundleDefine::KEY_BUNDLE_GENERAL) != 0; }
bool CheckHasBundleCustomer() { return GetDownloadedVersion(AssetBundleDefine::KEY_BUNDLE_CUSTOMER) != 0; }

}  // namespace AssetBundleGamePlay
