#pragma once

/// Cleans what players write in the chat.
namespace WordFilterManager {

/// Takes the word lists that there are.
void Init();

}  // namespace WordFilterManager
