#pragma once

#include <istream>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Bytes.h"

namespace Korvane::Utilities {

/// Texts are UTF-8.
Bytes StringToBytes(std::string_view s);
std::string BytesToString(ByteView arr);
/// Four bytes each, the highest first; what is left over doesn't count.
std::vector<float> BytesToFloats(ByteView array);

/// All that is left in it.
Bytes ReadAllBytes(std::istream& reader);
std::istringstream GenerateStreamFromString(const std::string& s);

}  // namespace Korvane::Utilities
