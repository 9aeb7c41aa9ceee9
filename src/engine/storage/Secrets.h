#pragma once

#include <string>
#include <string_view>

namespace engine {

/// Texts that open an account, such as the tokens of a sign-in. They lie in one enciphered file that only the player's
/// user can read; its key lies beside the data folder, so that a copy of the folder gives nothing away. Never log them.
namespace Secrets {

/// Empty when there is none.
std::string Get(std::string_view key);
void Set(std::string_view key, std::string_view text);
void Delete(std::string_view key);

}  // namespace Secrets

}  // namespace engine
