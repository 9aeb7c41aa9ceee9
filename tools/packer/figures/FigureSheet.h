#pragma once

#include <filesystem>

namespace packer {

/// Draws the skeletons of all packaged bundles in each of their animations, to be looked at: the customers, dressed in
/// all their clothes, each kitchen on its own, and what all restaurants and the map share.
void DrawFigureSheets(const std::filesystem::path& content, const std::filesystem::path& out);

}  // namespace packer
