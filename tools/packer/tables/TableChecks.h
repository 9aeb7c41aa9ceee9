#pragma once

#include <map>
#include <string>

namespace packer {

class Faults;

/// Reports design tables that make no sense together. `sources` are the texts of all sources by path; tables that can't
/// be read were reported before.
void CheckTables(const std::map<std::string, std::string>& sources, Faults& faults);

}  // namespace packer
