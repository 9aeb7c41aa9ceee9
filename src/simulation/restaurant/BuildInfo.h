#pragma once

#include <string>

/// Which build this is and which content it carries, for error reports.
namespace BuildInfo {

/// Also tells the restaurant, level and stage that are played. Without a record of the build its fields stay empty.
std::string FullInfo();

}  // namespace BuildInfo
