#pragma once

#include <string>
#include <string_view>

#include "engine/base/Json.h"
#include "engine/base/Log.h"

namespace Korvane::Utilities {

/// What stands in an entry of the log: numbers, texts, nullptr for what is absent.
using LogItems = JsonValue::List;

/// `CreateLogContent({"a", nullptr, 3})` gives "a |  | 3".
std::string CreateLogContent(const LogItems& items);
/// The same, each item on a line of its own.
std::string CreateLogContent_Lines(const LogItems& items);
/// With a separator after each item, the last one too, and "null" for what is absent: "a | null | 3 | ". Not inline,
/// each item has its line.
std::string CreateLogContent_List(const LogItems& items, bool isInline = true);

/// Where an entry was written: "Grill.cpp:12". Folders are left out, only the machine of the build has them.
std::string FileAndLine(Log::Place place);

// These log both with a blank between them.
void Log(std::string_view msg, std::string_view addition, Log::Place place = Log::Place::current());
void LogWarning(std::string_view msg, std::string_view addition, Log::Place place = Log::Place::current());
void LogError(std::string_view msg, std::string_view addition, Log::Place place = Log::Place::current());
void WarningDone(std::string_view title, Log::Place place = Log::Place::current());

}  // namespace Korvane::Utilities
