#pragma once

#include <string>

#include "engine/base/Json.h"

namespace services {

/// What the stand-ins know and keep, in JSON files: `services/<name>.json`. One in the data folder counts instead of
/// the packaged one.
namespace StandInFiles {

/// A missing value when there is no such file.
engine::JsonValue Read(const std::string& name);
/// Goes to the data folder.
void Write(const std::string& name, const engine::JsonValue& value);

/// Adds a line to the log of this run, for developers and tests: {"service": "Analytics", "event": "level_start", …}.
/// Secrets don't belong in it.
void Log(const std::string& service, engine::JsonValue::Object line);
/// The lines of a service since the program has started.
std::vector<engine::JsonValue> Logged(const std::string& service);

}  // namespace StandInFiles

}  // namespace services
