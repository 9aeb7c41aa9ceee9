/*
 * Makes the game take files written by a test for downloaded ones. The constructor marks the
 * general and customer bundles, and Write does the same for a restaurant before it puts the
 * encrypted JSON into the folder that the game's own path functions name.
 */
#include "support/GameplayFiles.h"

#include <limits>

#include "content/download/AssetBundleDefine.h"
#include "content/packs/AssetBundleGamePlay.h"
#include "data/config/EncryptUtils.h"
#include "data/stores/DataManager.h"
#include "engine/storage/Files.h"
#include "simulation/restaurant/MorvikUtilities.h"

/// In the newest version
static void MarkDownloaded(const std::string& key) {
    // No version is higher than the largest int, so no bundle can look outdated.
    DataManager::GetDataModel().downloadKey.SetInt(key, std::numeric_limits<int>::max());
}

LevelDataApp::LevelDataApp() {
    if (!DataManager::Instance()) Add<DataManager>();
    MarkDownloaded(AssetBundleDefine::KEY_BUNDLE_GENERAL);
    MarkDownloaded(AssetBundleDefine::KEY_BUNDLE_CUSTOMER);
    Write(0, "WholeConfigs", "{}");
}

void LevelDataApp::Write(int restaurant, const std::string& name, const std::string& json) {
    // A restaurant's bundle must be listed and marked under the same key.
    if (restaurant > 0) {
        const std::string key = AssetBundleDefine::KeyOfRestaurant(restaurant);
        AssetBundleGamePlay::ListBundleGamePlay->Set(key,
                                                     {.name_file = "Restaurant_" + std::to_string(restaurant) + ".zip",
                                                      .save_path = "RuntimeData/Downloaded/Restaurant"});
        MarkDownloaded(key);
    }
    // For example, 2 leads to that restaurant's folder, 0 to the general one.
    const std::string place = restaurant > 0    ? MorvikUtilities::GetRestaurantFolderPath(restaurant, true, false)
                              : restaurant == 0 ? MorvikUtilities::GetGeneralFolderPath(true)
                                                : MorvikUtilities::GetCustomerFolderPath(true);
    Files::WriteText(place + name + ".json", EncryptUtils::EncryptStringDefault(json));
}
