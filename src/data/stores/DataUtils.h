#pragma once

#include <exception>
#include <string>

#include "engine/storage/Settings.h"

/// The player's settings, for what belongs to no save store: the server doesn't hear of it.
namespace DataUtils {

using Settings::GetFloat;
using Settings::GetInt;
using Settings::GetString;
using Settings::SetFloat;
using Settings::SetInt;
using Settings::SetString;

inline bool HasKey(std::string_view key) { return Settings::Has(key); }
// These are in the file at once.
inline void DeleteKey(std::string_view key) {
    Settings::Delete(key);
    Settings::Flush();
}
inline void DeleteAll() {
    Settings::DeleteAll();
    Settings::Flush();
}

/// For a reply of the backend that can't be read: the log gets it, and the developers as a crash report.
void LogException(const std::string& dataType, const std::exception& exception);

}  // namespace DataUtils
