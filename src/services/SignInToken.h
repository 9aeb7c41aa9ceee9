#pragma once

#include <string>
#include <string_view>

/// What the local social network gives to who signs in, so that the game's server believes it. Both know the same key,
/// which stands in the settings of the build.
namespace services::SignInToken {

std::string Make(std::string_view userId);
bool IsOf(std::string_view userId, std::string_view token);

}  // namespace services::SignInToken
