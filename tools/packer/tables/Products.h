#pragma once

namespace packer {

struct Pack;
class Source;

/// What the store on this machine has: all that the design tables sell, at their prices, and what its own file adds.
void PackProducts(const Source& source, Pack& out);

}  // namespace packer
