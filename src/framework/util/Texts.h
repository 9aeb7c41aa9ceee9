#pragma once

#include <string>
#include <string_view>

#include "engine/base/Color.h"

namespace engine {
class Text;
}

namespace Korvane::Utilities {

// The log shows neither colours nor bold letters, so these give the text back.
inline std::string StyleText(std::string text, Color, bool /*bold*/ = false) { return text; }
inline std::string StyleText_Bold(std::string text) { return text; }

inline constexpr std::string_view SPLIT_CHAR_NEW_LINE = "\n", SPLIT_CHAR_COMMA = ",";
inline std::string GetSplitCharArray(char c) { return {c}; }

/// Leaves only the digits and the letters from A to Z.
std::string RemoveSpecialCharacters(std::string str);

/// See TextMan.
void SetLocalText(Text& text, const std::string& idText);

}  // namespace Korvane::Utilities
