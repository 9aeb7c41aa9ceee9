#pragma once

#include "packer/Source.h"

namespace packer {

/// Reports design tables that make no sense together. Those that can't be read were reported before.
void CheckDesign(const Sources& sources, Faults& faults);

}  // namespace packer
