/*
 * Turns lists of values into one line or block of text for the log, and passes messages on to the
 * log together with the place they came from. The list functions share one loop that puts a
 * separator after every item; two of them then cut off the last one.
 */
#include "framework/util/LogText.h"

#include <filesystem>

namespace Korvane::Utilities {

static std::string Join(const LogItems& items, std::string_view separator, std::string_view absent) {
    std::string text;
    for (const JsonValue& item : items) {
        text += item ? item.Text() : absent;
        text += separator;
    }
    return text;
}

static std::string JoinBetween(const LogItems& items, std::string_view separator) {
    std::string text = Join(items, separator, "");
    // The text is empty just when there were no items, as the separators in use never are. For
    // "a", nullptr and 3 the loop gives "a |  | 3 | ", and the last three characters go.
    if (!text.empty()) text.resize(text.size() - separator.size());
    return text;
}

std::string CreateLogContent(const LogItems& items) { return JoinBetween(items, " | "); }
std::string CreateLogContent_Lines(const LogItems& items) { return JoinBetween(items, "\n"); }

std::string CreateLogContent_List(const LogItems& items, bool isInline) {
    return Join(items, isInline ? " | " : "\n", "null");
}

std::string FileAndLine(Log::Place place) {
    return std::filesystem::path(place.file_name()).filename().string() + ":" + std::to_string(place.line());
}

static std::string Both(std::string_view msg, std::string_view addition) {
    return std::string(msg) + " " + std::string(addition);
}

// `place` is handed on so that the entry names the caller and not this line. Before `::` the name
// `Log` can't mean this function, so `Log::Info` still finds the log itself.
void Log(std::string_view msg, std::string_view addition, Log::Place place) { Log::Info(Both(msg, addition), place); }
void LogWarning(std::string_view msg, std::string_view addition, Log::Place place) {
    Log::Warning(Both(msg, addition), place);
}
void LogError(std::string_view msg, std::string_view addition, Log::Place place) {
    Log::Error(Both(msg, addition), place);
}

void WarningDone(std::string_view title, Log::Place place) {
    Log::Info("<color=green><b>Done " + std::string(title) + "!</b></color>", place);
}

}  // namespace Korvane::Utilities
