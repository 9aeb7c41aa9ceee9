/*
 * Asks the C library's allocator for its totals and gives them in megabytes.
 */
#include "framework/util/MemoryUse.h"

#include <malloc.h>

#include "engine/base/Round.h"

namespace Korvane::Utilities {

static double Megabytes(std::size_t bytes) { return Round(static_cast<double>(bytes) / (1 << 20), 1); }

double TotalAllocatedMemory() {
    const struct mallinfo2 use = mallinfo2();
    // Blocks mapped on their own lie outside the heap's figures, so both totals add `hblkhd`.
    return Megabytes(use.uordblks + use.hblkhd);
}

double TotalReservedMemory() {
    const struct mallinfo2 use = mallinfo2();
    return Megabytes(use.arena + use.hblkhd);
}

}  // namespace Korvane::Utilities
