#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/base/Error.h"
#include "engine/base/Records.h"
#include "engine/storage/Files.h"

namespace Korvane::Utilities {

using OnError = std::function<void(const std::string& error)>;

/// Without `onError` the log gets the error.
void ReportError(const std::string& error, const OnError& onError);
/// None when the file is missing, which is reported.
std::optional<std::string> ReadOrReport(const Files::Path& path, const OnError& onError);

/// Reads a record. None when that fails: the reason is reported, and the log gets the text.
template <class T>
std::optional<T> SafeJsonDeserializeObject(const std::string& content, const OnError& onError = {}) {
    try {
        return FromJson<T>(content);
    } catch (const Error& error) {
        ReportError(error.what(), onError);
        ReportError(content, {});
        return {};
    }
}

template <class T>
std::optional<T> SafeJsonDeserializeObject_FromFilepath(const Files::Path& path, const OnError& onError = {}) {
    const std::optional<std::string> content = ReadOrReport(path, onError);
    return content ? SafeJsonDeserializeObject<T>(*content, onError) : std::nullopt;
}

}  // namespace Korvane::Utilities
