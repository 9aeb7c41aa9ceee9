#pragma once

namespace packer {

struct Pack;
struct Source;

/// A design table. The game's own records check it, and it is written as the game reads it.
void PackTable(const Source& source, Pack& out);
/// The tables that list what is packed have no sources.
void PackCatalogues(Pack& out);

}  // namespace packer
