#pragma once

#include <exception>
#include <string>

namespace DataUtils {

/// For a reply of the backend that can't be read: the log gets it, and the developers as a crash report.
void LogException(const std::string& dataType, const std::exception& exception);

}  // namespace DataUtils
