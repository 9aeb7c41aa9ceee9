#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace packer {

/// Changes many records of a restaurant's file "Items" or "GameplayConfigs" at once: `packer edit Items.json
/// FillSoundDrink item=cola`. The file may be enciphered, and stays what it was. Throws before it writes when anything
/// is wrong.
void Edit(const std::filesystem::path& file, const std::string& action, const std::vector<std::string>& values);

}  // namespace packer
