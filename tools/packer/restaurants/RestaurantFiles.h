#pragma once

namespace packer {

class Source;
struct Pack;

// The data files of a restaurant, each from the source that says most about it.
void PackKitchen(const Source& source, Pack& out);
void PackLevels(const Source& source, Pack& out);
void PackUpgrades(const Source& source, Pack& out);
void PackDecorations(const Source& source, Pack& out);
void PackLessons(const Source& source, Pack& out);

}  // namespace packer
