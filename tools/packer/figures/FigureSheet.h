#pragma once

#include <filesystem>

namespace packer {

/// Draws the skeletons of all packaged bundles in each of their animations, to be looked at: the customers on one
/// sheet, dressed in all their clothes, and each kitchen on its own.
void DrawFigureSheets(const std::filesystem::path& content, const std::filesystem::path& out);

}  // namespace packer
