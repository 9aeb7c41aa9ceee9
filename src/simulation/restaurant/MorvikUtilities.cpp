/*
 * Builds the folder paths of restaurant, general and customer content, reads version lists, makes
 * version texts and places levels before or after the current one. The folder functions end in one
 * helper, which picks between the packaged copy and the downloaded one; for general and customer
 * content LoadRestaurantManager decides which is read. The level checks share one comparison
 * against the global level state.
 */
#include "simulation/restaurant/MorvikUtilities.h"

#include <algorithm>
#include <charconv>

#include "data/level/LevelState.h"
#include "engine/assets/Paths.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/ResourceFilesData.h"

namespace MorvikUtilities {

static std::string Folder(bool fromResources, const std::string& below, bool withSeparator) {
    // Both copies have the same layout below this relative path; only the downloaded one gets the
    // persistent folder in front.
    const std::string content = "RuntimeData/Downloaded/" + below + (withSeparator ? "/" : "");
    return fromResources ? content : (Paths::Persistent() / content).string();
}

std::string GetRestaurantFolderPath(int restaurant, bool withSeparator, bool fromResources) {
    return Folder(fromResources, "Restaurant/Restaurant_" + std::to_string(restaurant), withSeparator);
}

std::string GetGeneralFolderPath(bool withSeparator) {
    return Folder(!LoadRestaurantManager::LoadResourceFromLocal_General(), "General", withSeparator);
}

std::string GetCustomerFolderPath(bool withSeparator) {
    return Folder(!LoadRestaurantManager::LoadResourceFromLocal_Customer(), "Customer", withSeparator);
}

std::string GetGeneralBundleFolderPathWS() { return GetGeneralFolderPath(true) + "Bundles/"; }

std::optional<std::vector<ResourceFilesData>> LoadVersionFileWithValidate(int restaurant, bool isCustomer) {
    // For customers the restaurant number is not used.
    constexpr GameplayFile::Texts texts{"LoadResourceFilesDatas - File not existed! ",
                                        "LoadVersionFileWithValidate - Not found file (r): "};
    const GameplayFile file =
        isCustomer ? GameplayFile::Customers(GAME_CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME, texts)
                   : GameplayFile::OfRestaurant(restaurant, RESTAURANT_RESOURCE_FILES_DATAS_FILENAME, texts);
    auto items = file.Read<ResourceFilesDataList>().items;
    // Needs its own check, because all_of below holds for an empty list.
    if (items.empty()) file.Refuse(file.Text(), "the list of items is empty");
    // One bad entry discards the whole list, so callers never get a part of it.
    if (!std::ranges::all_of(items, ResourceFilesData::Validate)) return {};
    return items;
}

// An empty name passes, which lets optional names stay unset.
bool IsPlainName(std::string_view name) { return name != ".." && name.find_first_of("/\\") == std::string_view::npos; }

std::string CreateVersionText(int version) { return Clock::Now().Format("d/M/yyyy") + "v" + std::to_string(version); }

std::string CreateVersionText(const std::string& oldver) {
    if (oldver.empty()) return CreateVersionText(0);
    const std::size_t mark = oldver.find('v');
    int version = -1;
    // Without a mark or a readable number the version stays -1, which is logged and gives 0.
    // "5/3/2024v2" reads 2 and gives version 3 with today's date.
    if (mark != std::string::npos) std::from_chars(oldver.data() + mark + 1, oldver.data() + oldver.size(), version);
    if (version < 0) Log::Error("The version \"" + oldver + "\" has no number");
    return CreateVersionText(std::max(version, -1) + 1);
}

bool IsOverPositionCustomer(const SceneObject& go_s) {
    return go_s.Name().ends_with(GO_NAME_CUSTOMERS_OVER_POSITION_SIGN);
}

/// Below, at or above 0: the level comes before the current one, is it, or comes after it.
static int Compare(int level, int stage) {
    // Level 40 of stage 1 against level 3 of stage 2 gives 1 - 2 = -1, so it comes before.
    const LevelState& now = *levelState;
    return stage != now.CurrentClass ? stage - now.CurrentClass : level - now.CurrentLevel;
}

bool IsLowerOrEqualsCurrentLevel(int level, int stage) { return Compare(level, stage) <= 0; }
bool IsBiggerOrEqualsCurrentLevel(int level, int stage) { return Compare(level, stage) >= 0; }
bool IsCurrentEqualsLevel(int level, int stage) { return Compare(level, stage) == 0; }

}  // namespace MorvikUtilities
