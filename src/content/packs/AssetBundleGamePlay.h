#pragma once

#include <filesystem>

#include "data/tables/FileConfigure.h"
#include "engine/base/Static.h"

/// The packs in which restaurants come. The first restaurant is packaged; the pack of another one is fetched when the
/// player asks for it, and from then on kept up to date.
namespace AssetBundleGamePlay {

inline Static<FileList> ListBundleGamePlay;     ///< all there are
inline Static<FileList> ListBundleForceUpdate;  ///< to be fetched before the map opens
inline Static<FileList> ListBundleAutoUpdate;   ///< being fetched in the background

inline bool HasBundleForeDownload() { return !ListBundleForceUpdate->Empty(); }

/// Takes the table of packs and starts the updates that can wait.
void GetDataFromFile(FileList data);

/// The folder of a restaurant's downloaded pack, empty for a restaurant without one.
std::filesystem::path GetPathSaveRestaurant(int idRestaurant);
/// Whether the restaurant can be played: all files of its pack are there.
bool CheckEnoughFileGameplay(int idRest);
/// For a downloaded pack from which no level could be built: it may be damaged, so the next start fetches it anew.
/// Until then it stays.
void FetchAgain(int idRestaurant);

// Whether a pack was ever downloaded
bool CheckHasBundleGamePlay(int idRestaurant);
bool CheckHasBundleGeneral();
bool CheckHasBundleCustomer();

}  // namespace AssetBundleGamePlay
