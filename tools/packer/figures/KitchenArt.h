#pragma once

namespace packer {

class Source;
struct Pack;

// The bundles with the art of a restaurant. Its pictures.json has all pictures: those in no folder are for the items
// and the dishes, "upgrade/..." for the screen that sells upgrades, "kitchen/..." for the skeletons.

void PackKitchenPictures(const Source& source, Pack& out);
void PackKitchenSkeletons(const Source& source, Pack& out);

}  // namespace packer
