#include "framework/util/LogText.h"

namespace Korvane::Utilities {

static std::string Join(const LogItems& items, std::string_view separator, std::string_view absent) {
    std::string text;
    for (const JsonValue& item : items) {
        text += item ? item.Text() : absent;
        text += separator;
    }
    return text;
}

std::string CreateLogContent(const LogItems& items) {
    constexpr std::string_view separator = " | ";
    std::string text = Join(items, separator, "");
    if (!text.empty()) text.resize(text.size() - separator.size());
    return text;
}

std::string CreateLogContent_List(const LogItems& items, bool isInline) {
    return Join(items, isInline ? " | " : "\n", "null");
}

void LogError(std::string_view msg, std::string_view addition, Log::Place place) {
    Log::Error(std::string(msg) + " " + std::string(addition), place);
}

void WarningDone(std::string_view title, Log::Place place) {
    Log::Info("<color=green><b>Done " + std::string(title) + "!</b></color>", place);
}

}  // namespace Korvane::Utilities
