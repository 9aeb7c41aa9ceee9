#pragma once

#include <vector>

#include "data/tables/FileConfigure.h"
#include "packer/Source.h"

namespace packer {

struct ContentPlaces;
struct Pack;
struct PackVersion;

// Content that players can get without a new installation.

/// Throws when what people write of the downloads makes no sense.
void CheckOffers(const Source& source, Pack& out);
/// Adds the manifest of all downloads, and to the values of remote configuration where it is. Returns the packs of all
/// restaurants; a packaged one has no version there, as nothing newer can be fetched.
FileList AddManifest(const Sources& sources, const std::vector<PackVersion>& versions, Pack& out, Faults& faults);

/// Makes the files that the server offers, from what was made of the sources.
void BuildDownloads(const ContentPlaces& places);

}  // namespace packer
