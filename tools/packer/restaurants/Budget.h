#pragma once

#include <string>

namespace packer {

class Faults;
struct ContentPlaces;

/// A table for each restaurant: what players earn in its stages, and what they buy then.
std::string Budget(const ContentPlaces& places, Faults& faults);

}  // namespace packer
