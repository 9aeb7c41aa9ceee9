#pragma once

#include <filesystem>
#include <string>
#include <vector>

// Data files are packaged enciphered. These make and read such files by hand.

namespace packer {

/// By its letters, without reading it.
bool IsEnciphered(const std::string& text);

/// Into the folder "Json_Files/encrypt" here.
void Encipher(const std::vector<std::filesystem::path>& files);
/// Into the folder "Json_Files/decrypt" here.
void Decipher(const std::vector<std::filesystem::path>& files);
/// Each .json file directly in a sub-folder is replaced; those that are enciphered already stay as they are.
void EncipherRestaurants(const std::filesystem::path& folder);

}  // namespace packer
