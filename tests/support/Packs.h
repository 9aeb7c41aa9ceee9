#pragma once

#include "content/bundles/AssetBundleSupport.h"
#include "content/download/AssetBundleDefine.h"
#include "content/download/DownloadDefine.h"
#include "engine/assets/Paths.h"
#include "engine/storage/Files.h"
#include "simulation/restaurant/MorvikUtilities.h"

/// As if the player had downloaded it.
inline void InstallRestaurant(int id) {
    const std::string folder = MorvikUtilities::GetRestaurantFolderPath(id, false, true);
    Files::Copy(Paths::Application().parent_path() / "packs" / folder, Paths::Persistent() / folder);
    DownloadDefine::SetKeyDownloadFile(AssetBundleDefine::KeyOfRestaurant(id), AssetBundleSupport::DEFAULT_VERSION + 1);
}
