/*
 * Hands an error to the caller's handler or, without one, to the log, never to both, and reads
 * files such that a missing one is reported this way.
 */
#include "framework/util/SafeJson.h"

#include "engine/base/Log.h"
#include "framework/util/FileTools.h"

namespace Korvane::Utilities {

void ReportError(const std::string& error, const OnError& onError) {
    if (onError)
        onError(error);
    else
        Log::Error(error);
}

std::optional<std::string> ReadOrReport(const Files::Path& path, const OnError& onError) {
    std::optional<std::string> content = ReadAllTextSafe(path);
    if (!content) ReportError("File not found to deseri: " + path.string(), onError);
    return content;
}

}  // namespace Korvane::Utilities
