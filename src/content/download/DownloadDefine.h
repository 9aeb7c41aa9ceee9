#pragma once

#include <functional>
#include <string>

#include "data/tables/FileConfigure.h"
#include "engine/base/Static.h"

/// Which content the server has in a newer version than this device. Remote configuration names a manifest, which lists
/// all that can be fetched.
namespace DownloadDefine {

/// The manifest itself is downloaded under this key.
inline constexpr const char* Remote_Key = "RemoteConfigure_2_3_6";

/// The manifest as it was read last.
inline Static<FileList> ListFileConfigure;
/// What is due. A download takes off what it has done, so this holds what is left.
inline Static<FileList> ListFileDownload;
/// Reads the manifest, fetching a new one first, and tells whether anything is due.
void GetListFileToDownload(const std::function<void()>& onCompleteNeedDownload,
                           const std::function<void()>& onCompleteNoDownload);

/// Takes what the manifest has in a newer version onto the list, as far as the player has reached its restaurant, and
/// tells whether anything is on it.
bool IsNeedDownload();

/// The version that was downloaded last, 0 for none.
int GetDownloadedVersion(const std::string& nameKey);
/// The version that counts: without a download that of the packaged content.
int GetFileVersion(const std::string& nameKey);
/// Whether the game doesn't go on before this has come.
bool IsRequired(const std::string& nameKey, const FileConfigure& file);
void SetKeyDownloadFile(const std::string& keyName, int version);
/// The files turned out to be damaged. They still count as that version, until they are downloaded anew.
void SetDamaged(const std::string& keyName);
bool IsDamaged(const std::string& keyName);
/// The file has arrived: unpacks it if it is an archive, and waits for the disk, so not in the game's thread. Throws
/// when it can't be unpacked; then it is still due.
void Unpack(const FileConfigure& file);
/// Notes its version and takes it off the list.
void RemoveFileDownload(const std::string& keyName, FileList& fileDown);

// The restaurants whose packs the player has asked for. Only the first one is being fetched.

void AddRestaurantToList(int idRes);
bool CheckHasDownloadCurrentRes(int idRes);
/// The first one, -1 for none.
int GetCurrentIndex();
void RemoveCurrentIndex();
void ClearListRestaurantDownload();

}  // namespace DownloadDefine
