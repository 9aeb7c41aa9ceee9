#pragma once

#include <filesystem>

namespace packer {

class Faults;

/// Reads packaged content as the game will. What the engine has to complain of are faults of the sources.
void InspectContent(const std::filesystem::path& content, Faults& faults);

}  // namespace packer
