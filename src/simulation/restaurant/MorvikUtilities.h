#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/SceneObject.h"

struct ResourceFilesData;

/// Where the content of the restaurants lies and how it is named.
namespace MorvikUtilities {

inline constexpr const char* RESTAURANT_RESOURCE_FILES_DATAS_FILENAME = "Restaurant";
inline constexpr const char* GAME_CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME = "CustomersList";
inline constexpr const char* CUSTOMERS_RESOURCE_FILES_DATAS_FILENAME = "Customers";
inline constexpr const char* GAMEPLAY_CONFIGS_FILENAME = "GameplayConfigs";
inline constexpr const char* WHOLE_CONFIGS_FILENAME = "WholeConfigs";
inline constexpr const char* TIMER_FILENAME = "Timer";
inline constexpr const char* GENERAL_BUNLE_FILENAME = "GameplayGeneral";
inline constexpr const char* GENERAL_TUTORIAL_BUNDLE = "general-tutorial";
inline constexpr const char* GENERAL_MENU_BUNLE_FILENAME = "General-Menu";
inline constexpr const char* TOUCH_GO_FILENAME = "TouchGo";
inline constexpr const char* DATA_EXTENSION = ".json";
inline constexpr const char* IMAGE_EXTENSION = ".png";
inline constexpr const char* PRE_NAME_FILE_iN_RESOURCES = "-bundle";

inline constexpr const char* GO_NAME_SCREEN_SCALER = "Screen Scaler";
inline constexpr const char* GO_NAME_BACKGROUND_ITEMS_BEHIND_CUSTOMERS = "Background Items (Behind Customers)";
inline constexpr const char* GO_NAME_INTERACTION_ITEMS = "Interaction Items";
inline constexpr const char* GO_NAME_BACKGROUND_ITEMS_FRONT_OF_CUSTOMERS = "Background Items (Front of Customers)";
inline constexpr const char* GO_NAME_CUSTOMERS_FATHER = "Customers";
inline constexpr const char* GO_NAME_TIMERS_FATHER = "Timers";
inline constexpr const char* GO_NAME_TIMER = "Timer";
inline constexpr char GO_NAME_CUSTOMERS_OVER_POSITION_SIGN = '#';

// Folders of the packaged copy are names of packaged assets; those of the downloaded copy are paths.
std::string GetRestaurantFolderPath(int restaurant, bool withSeparator, bool fromResources);
std::string GetGeneralFolderPath(bool withSeparator);
std::string GetCustomerFolderPath(bool withSeparator);
std::string GetGeneralBundleFolderPathWS();

/// The version list of a restaurant, or of all customers. None when an entry of it makes no sense; throws when it can't
/// be read.
std::optional<std::vector<ResourceFilesData>> LoadVersionFileWithValidate(int restaurant, bool isCustomer);

/// Whether a name from a data file stays a name when it becomes part of a path.
bool IsPlainName(std::string_view name);

/// "5/3/2024v2": today, and the number of the version.
std::string CreateVersionText(int version);
/// The version after that one; 0 when there is none.
std::string CreateVersionText(const std::string& oldver);

/// An object whose customer is drawn over the others has the sign at the end of its name.
bool IsOverPositionCustomer(const SceneObject& go_s);

// Compared with the level that is played. The stage counts first: the first stage of all levels comes before the second
// of any.
bool IsLowerOrEqualsCurrentLevel(int level, int stage);
bool IsBiggerOrEqualsCurrentLevel(int level, int stage);
bool IsCurrentEqualsLevel(int level, int stage);

}  // namespace MorvikUtilities
