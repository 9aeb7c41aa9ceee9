#pragma once

namespace packer {

class Faults;
struct Design;

/// Reports what the program asks for by names of its own and no source makes: sounds, pictures of rewards, and what
/// belongs to each restaurant on the map.
void CheckCodeNames(const Design& design, Faults& faults);

}  // namespace packer
