#pragma once

#include <filesystem>
#include <optional>

class ReferenceVariable;

/// Keeps the numbers that developers tune, and shows them on a screen where they can be changed.
namespace VariablesMan {

/// Among the player's files. Without it the packaged copy counts.
std::filesystem::path Filepath();

/// Gives the variable the value that is stored for it, once, and keeps track of it from now on. None when nothing was
/// stored.
std::optional<float> GetData(ReferenceVariable& variable);

/// Opens the screen.
void Show();
/// Takes what was typed there, and writes all values to the file and the clipboard.
void SaveFromCanvas();

}  // namespace VariablesMan
