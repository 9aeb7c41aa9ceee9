#pragma once

#include <string>

#include "packer/Source.h"

namespace packer {

struct Fault;

/// " (line 12)" for a fault that names an entry only: where its name or its id stands in the source, both times when it
/// is there twice. Nothing when that can't be found.
std::string LineOf(const Fault& fault, const Sources& sources);

}  // namespace packer
