#pragma once

#include <string>

/// Cleans what players write in the chat.
namespace WordFilterManager {

/// Takes the word lists that there are.
void Init();
/// Without bad words, addresses and shouting.
std::string Replace(const std::string& text);

}  // namespace WordFilterManager
