#pragma once

#include <cstddef>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Text is UTF-8 everywhere. Bytes that are none count as U+FFFD, the replacement character.

/// How long a player sees the text to be, and what length limits count.
std::size_t Utf16Length(std::string_view text);

std::u32string ToCodePoints(std::string_view text);
std::string ToUtf8(std::u32string_view codePoints);

/// Replaces each match of a regular expression, which may name Unicode categories such as \p{So}.
std::string Replace(std::string_view text, std::string_view pattern, std::string_view with);

/// For comparing what people write: in small letters, of all alphabets.
std::string Lower(std::string_view text);
/// Without the blanks at both ends.
std::string Trim(std::string_view text);
/// The parts between the separators; a text without any is one part.
std::vector<std::string_view> Split(std::string_view text, char separator);

}  // namespace engine
