#pragma once

#include <filesystem>

#include "content/download/FileConfigure.h"

/// The packs in which restaurants come.
namespace AssetBundleGamePlay {

void GetDataFromFile(FileList data);
/// The folder of a restaurant's downloaded pack, empty for a restaurant without one.
std::filesystem::path GetPathSaveRestaurant(int idRestaurant);

}  // namespace AssetBundleGamePlay
