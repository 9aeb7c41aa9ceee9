#pragma once

struct FileConfigure;

namespace packer {

struct ContentPlaces;
struct Pack;
class Source;

// Content that players can get without a new installation.

/// The pack of a restaurant, as the server offers it in some version.
FileConfigure PackOfRestaurant(int restaurant);
/// The manifest of all downloads, from their versions.
void PackManifest(const Source& source, Pack& out);
/// The values of remote configuration. The packer adds where the manifest is.
void PackRemoteConfig(const Source& source, Pack& out);

/// Makes the files that the server offers, from what was made of the sources.
void BuildDownloads(const ContentPlaces& places);

}  // namespace packer
