#pragma once

#include <filesystem>

namespace packer {

struct Pack;
struct Source;

// Content that players can get without a new installation.

/// The manifest of all downloads, from their versions.
void PackManifest(const Source& source, Pack& out);
/// The values of remote configuration. The packer adds where the manifest is.
void PackRemoteConfig(const Source& source, Pack& out);

/// Makes the files that the server offers, from content that is packaged already.
void BuildDownloads(const std::filesystem::path& content, const std::filesystem::path& folder);

}  // namespace packer
