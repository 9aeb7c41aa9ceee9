#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "base/Color.h"

namespace engine {

/// A letter with what markup says of it.
struct StyledLetter {
    char32_t code;
    float scale = 1;  ///< of the text's own font size
    bool isBold = false;
    std::optional<Color> color{};
};
using StyledText = std::vector<StyledLetter>;

/// The letters of a text as they stand there.
StyledText PlainText(std::string_view text);

/// Understands <b>, <color=#FFE27A> and <size=20>, each up to its end, </b> and so on; blanks in them don't matter.
/// What is no such tag stays in the text.
StyledText ReadMarkup(std::string_view text, float fontSize);

}  // namespace engine
