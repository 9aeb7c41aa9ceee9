/*
 * Finds out which content is due and keeps the record of what has been fetched. Remote
 * configuration names a manifest, which is fetched if its version differs from the stored one and
 * becomes ListFileConfigure; IsNeedDownload then compares it entry by entry with the stored
 * versions and fills ListFileDownload. Downloads report back through Unpack and then the stored
 * version, in that order. A separate queue holds the restaurants that the player has asked for.
 */
#include "content/download/DownloadDefine.h"

#include "content/bundles/AssetBundleSupport.h"
#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadController.h"
#include "content/download/DownloadFolder.h"
#include "content/download/ExtractFileController.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Resources.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"
#include "engine/storage/SyncFile.h"
#include "services/RemoteConfig.h"

namespace DownloadDefine {

/// Empty when there is none, so that the game starts with what it has.
static FileList ParseFileRemoteLocal(const std::string& file_name) {
    try {
        // The extension is dropped: "remote_configure.json" is looked up as
        // "JsonConfigure/remote_configure".
        const std::string name = AssetBundleDefine::PATH_JSON_CONFIGURE / std::filesystem::path(file_name).stem();
        const auto text = Resources::Load<std::string>(name);
        if (!text) throw Error("The packaged content has no " + name);
        return FromJson<FileList>(*text);
    } catch (const std::exception& error) {
        Log::Error(std::string("ParseFileRemoteLocal false ") + error.what());
        return {};
    }
}

static FileList ParseFileRemoteDownload(const FileConfigure& manifest) {
    try {
        return FromJson<FileList>(Files::ReadText(DownloadFolder::PathOf(manifest)));
    } catch (const std::exception&) {       // it was never downloaded, or is damaged
        SetKeyDownloadFile(Remote_Key, 0);  // so that the next start fetches it
        return ParseFileRemoteLocal(manifest.name_file);
    }
}

static void GetDataFromRemotes(const std::function<void()>& onComplete) {
    const auto finish = [onComplete](FileList files) {
        // The list has to be in place before onComplete, which compares against it.
        ListFileConfigure = std::move(files);
        onComplete();
    };
    FileConfigure manifest;
    try {
        const std::string text = services::RemoteConfig::Instance().Text("PN_configure_db_ver_android_LIVE");
        const FileList remotes = FromJson<FileList>(text);
        const FileConfigure* found = remotes.Find(Remote_Key);
        if (!found) throw Error("No manifest is named");
        manifest = *found;
    } catch (const std::exception&) {
        Log::Error("can not get path db from remote");
        return finish(ParseFileRemoteLocal("remote_configure.json"));
    }
    const auto read = [=] { finish(ParseFileRemoteDownload(manifest)); };
    // Any other version is fetched, also a lower one, so the server can go back to an earlier
    // manifest.
    if (manifest.version == GetDownloadedVersion(Remote_Key)) return read();
    // Reading follows a failure as well: an older manifest on the disk still serves, and without
    // one ParseFileRemoteDownload falls back to the packaged one.
    DownloadController::Instance()->OnDownloadSingleFile(Remote_Key, manifest, read, {}, read);
}

void GetListFileToDownload(const std::function<void()>& onCompleteNeedDownload,
                           const std::function<void()>& onCompleteNoDownload) {
    GetDataFromRemotes([=] { IsNeedDownload() ? onCompleteNeedDownload() : onCompleteNoDownload(); });
}

bool IsNeedDownload() {
    const int newest = DataManager::Instance()->GetNewestResId();
    // With nothing downloaded, an entry of version 202360001 and res 5 is due once the newest
    // restaurant is 5, but not at 4. Entries left from an earlier call stay on the list.
    for (const auto& [key, file] : *ListFileConfigure)
        if (file.version > GetFileVersion(key) && newest >= file.res) ListFileDownload->Set(key, file);
    return !ListFileDownload->Empty();
}

static std::string DamageKey(const std::string& keyName) { return "damaged_" + keyName; }

int GetDownloadedVersion(const std::string& nameKey) { return DataManager::GetDataModel().downloadKey.GetInt(nameKey); }

int GetFileVersion(const std::string& nameKey) {
    const int downloaded = GetDownloadedVersion(nameKey);
    return downloaded == 0 ? AssetBundleSupport::DEFAULT_VERSION : downloaded;
}

bool IsRequired(const std::string& nameKey, const FileConfigure& file) {
    // Without a download, a require_version of 202360000 is met by the packaged content, while
    // 202360001 makes the file required.
    return GetFileVersion(nameKey) < file.require_version;
}

void SetKeyDownloadFile(const std::string& keyName, int version) {
    DataManagerBase& downloaded = DataManager::GetDataModel().downloadKey;
    downloaded.SetInt(keyName, version);
    // Storing any version, even 0, lifts the mark of damage, as it belonged to the files before.
    if (IsDamaged(keyName)) downloaded.Delete(DamageKey(keyName));
}

// The mark has a key of its own, "damaged_BundleUI" for instance, so the stored version stays
// untouched.
void SetDamaged(const std::string& keyName) { DataManager::GetDataModel().downloadKey.SetInt(DamageKey(keyName), 1); }
bool IsDamaged(const std::string& keyName) {
    return DataManager::GetDataModel().downloadKey.HasKey(DamageKey(keyName));
}

void Unpack(const FileConfigure& file) {
    // Asked for first, so a file that belongs in no download folder throws before anything is
    // unpacked.
    const auto folder = DownloadFolder::PathOf(file).parent_path();
    if (file.is_zip == 1) ExtractFileController::StartUnzip(file);
    SyncFolder(folder);  // who has the version has the files, also after a power cut
}

void RemoveFileDownload(const std::string& keyName, FileList& fileDown) {
    const FileConfigure* file = fileDown.Find(keyName);
    if (!file) throw Error("not contain keyName " + keyName);
    // The version comes from the entry on the list, so it must be read before the entry is
    // removed. If the list may have changed during the download, the caller has to make sure that
    // the entry is still the one it fetched.
    SetKeyDownloadFile(keyName, file->version);
    fileDown.Remove(keyName);
}

static Static<std::vector<int>> queue;

void AddRestaurantToList(int idRes) {
    if (!CheckHasDownloadCurrentRes(idRes)) queue->push_back(idRes);
}

// True means that the restaurant is waiting in the queue or at its head, not that its pack has
// arrived.
bool CheckHasDownloadCurrentRes(int idRes) { return std::ranges::find(*queue, idRes) != queue->end(); }

int GetCurrentIndex() { return queue->empty() ? -1 : queue->front(); }

void RemoveCurrentIndex() {
    if (!queue->empty()) queue->erase(queue->begin());
}

void ClearListRestaurantDownload() { queue->clear(); }

}  // namespace DownloadDefine
