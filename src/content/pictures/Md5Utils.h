#pragma once

#include <string>

namespace Md5Utils {

/// 32 lower-case digits that name a file after the address it came from. What is not ASCII counts as "?".
std::string CreateMD5Hash(const std::string& input);

}  // namespace Md5Utils
