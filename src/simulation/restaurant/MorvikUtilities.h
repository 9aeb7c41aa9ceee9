#pragma once

#include <string>
#include <string_view>

/// Where the content of the restaurants lies and how it is named.
namespace MorvikUtilities {

/// `fileVersion": "5/3/2024v2"` out of a data file's text, which may be broken elsewhere. Empty when there is none.
std::string ReadFileVersionRaw(std::string_view content);

}  // namespace MorvikUtilities
