#pragma once

#include <filesystem>
#include <set>

#include "packer/Faults.h"

namespace packer {

/// Reads packaged content as the game will. What the engine has to complain of are faults of the sources; `unread` are
/// those that are to be expected while others can't be read.
void InspectContent(const std::filesystem::path& content, const std::set<FaultKind>& unread, Faults& faults);

}  // namespace packer
