/*
 * Builds the path of a bundle from its folder, its name and whether the downloaded or the packaged
 * copy is in use. LoadRestaurantManager answers that separately for a restaurant, the general
 * bundles and the customers.
 */
#include "simulation/restaurant/GameplayBundle.h"

#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"

using namespace MorvikUtilities;

namespace GameplayBundle {

static std::string Path(const std::string& folder, const std::string& name, bool isDownloaded) {
    // The constant goes after the name, despite what it is called, and only on packaged copies.
    return folder + name + (isDownloaded ? "" : PRE_NAME_FILE_iN_RESOURCES);
}

std::string PathOfRestaurant(int restaurant, const std::string& name) {
    // One answer decides both folder and file name, so the two can't point at different copies.
    const bool isDownloaded = LoadRestaurantManager::LoadResourceFromLocal(restaurant);
    return Path(GetRestaurantFolderPath(restaurant, true, !isDownloaded), name, isDownloaded);
}

std::string PathOfGeneral(const std::string& name) {
    return Path(GetGeneralBundleFolderPathWS(), name, LoadRestaurantManager::LoadResourceFromLocal_General());
}

std::string PathOfCustomer(const std::string& name) {
    return Path(GetCustomerFolderPath(true) + "Bundles/", name,
                LoadRestaurantManager::LoadResourceFromLocal_Customer());
}

}  // namespace GameplayBundle
