#pragma once

#include <string_view>

namespace GameUtils {

/// Whether the new version is the later one: 2.3.10 after 2.3.6, 1.2.0 after 1.2. Throws when one is no version.
bool CompareVersion(std::string_view oldVersion, std::string_view newVersion);

/// Whether the player comes from a version that kept the progress in other places.
bool NeedMigrateData();

}  // namespace GameUtils
