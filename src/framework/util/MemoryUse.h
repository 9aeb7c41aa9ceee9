#pragma once

namespace Korvane::Utilities {

// What the game takes of the memory, in megabytes to one place: what is in use, and what the system has set aside for
// it.
double TotalAllocatedMemory();
double TotalReservedMemory();

}  // namespace Korvane::Utilities
