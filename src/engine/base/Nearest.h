#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// For messages about a misspelt name: `; did you mean "green"?`, or nothing when no known name is near.
std::string DidYouMean(std::string_view wrong, const std::vector<std::string_view>& known);

/// The place of the name in the list; capitals don't count. Throws when it isn't there.
std::size_t FindName(std::string_view text, const std::vector<std::string_view>& names);

}  // namespace engine
