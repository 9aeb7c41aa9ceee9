#pragma once

#include <limits>

#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "engine/assets/Paths.h"
#include "engine/storage/Files.h"
#include "simulation/restaurant/MorvikUtilities.h"

/// As if the player had downloaded it, in the newest version.
inline void InstallRestaurant(int id) {
    const std::string folder = MorvikUtilities::GetRestaurantFolderPath(id, false, true);
    Files::Copy(Paths::Application().parent_path() / "packs" / folder, Paths::Persistent() / folder);
    DownloadDefine::SetKeyDownloadFile(AssetBundleDefine::KeyOfRestaurant(id), std::numeric_limits<int>::max());
}
