#pragma once

#include <string>

namespace Korvane::Utilities {

/// The last calls for a log, "PopupManager.Open, MsgBoxController.OnShow, ": from the caller on or `start` calls
/// further out, all of them without a `count`. What is known only within its own source file has no name and is left
/// out.
std::string BreakStackTrace(int start = 0, int count = 0);

}  // namespace Korvane::Utilities
