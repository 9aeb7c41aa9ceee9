#pragma once

namespace packer {

class Source;
struct Restaurant;

/// Reports levels that can't be won, and gates of the map that would never open. `source` is one of the restaurant's.
void CheckLevels(const Restaurant& restaurant, const Source& source);
/// Reports upgrades that can't be bought when their turn comes.
void CheckUpgrades(const Restaurant& restaurant, const Source& source);

}  // namespace packer
