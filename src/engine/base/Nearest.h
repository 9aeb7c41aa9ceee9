#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// For messages about a misspelt name: `; did you mean "green"?`, or nothing when no known name is near.
std::string DidYouMean(std::string_view wrong, const std::vector<std::string_view>& known);

}  // namespace engine
