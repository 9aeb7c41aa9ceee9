#pragma once

#include <string>

namespace packer {

class Source;

/// A table for whoever tunes a restaurant: for each play in their order what its goal asks for, what a good player
/// earns, the purchases that are due then and the coins left of those that only just reaching every goal has brought.
std::string Budget(const Source& levels);

}  // namespace packer
