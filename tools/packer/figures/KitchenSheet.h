#pragma once

#include <filesystem>

namespace packer {

class Source;

/// Draws the packaged restaurant that the source belongs to with guests and food everywhere: as it begins, and with all
/// upgrades.
void DrawKitchenSheets(const Source& source, const std::filesystem::path& content, const std::filesystem::path& out);

}  // namespace packer
