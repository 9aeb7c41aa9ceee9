#pragma once

namespace packer {

class Faults;
struct Design;

/// Reports what the files of the local server name and the game doesn't have.
void CheckServer(const Design& design, Faults& faults);

}  // namespace packer
