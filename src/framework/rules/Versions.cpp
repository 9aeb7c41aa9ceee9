/*
 * Orders version texts by their numbers and looks for settings left by an earlier way of saving.
 */
#include "framework/rules/Versions.h"

#include <charconv>

#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/storage/Settings.h"

namespace GameUtils {

static std::vector<int> Parts(std::string_view version) {
    std::vector<int> parts;
    for (const std::string_view part : Split(version, '.')) {
        const char* last = part.data() + part.size();
        // The new element is filled in place. Checking the end as well refuses a part such as
        // "3b", whose digits alone would parse; an empty part fails with an error code.
        const auto [end, error] = std::from_chars(part.data(), last, parts.emplace_back());
        if (error != std::errc() || end != last) throw Error("\"" + std::string(version) + "\" is no version");
    }
    return parts;
}

bool CompareVersion(std::string_view oldVersion, std::string_view newVersion) {
    // Vectors compare element by element, and a list that is only the beginning of the other is
    // the smaller one.
    return Parts(oldVersion) < Parts(newVersion);
}

bool NeedMigrateData() { return Settings::Has("Levels") || Settings::Has("LevelOpend"); }

}  // namespace GameUtils
