/*
 * Turns attribute texts into values and throws through Refuse when a text doesn't fit as a whole.
 * Lists of numbers are cut up by Words, and each word then passes through FieldText<float>, which
 * reads a double and checks its range.
 */
#include "scene/FieldText.h"

#include <algorithm>
#include <array>
#include <cctype>
#include <charconv>
#include <cmath>

#include "base/Error.h"

namespace engine {

[[noreturn]] static void Refuse(std::string_view text, const char* wanted) {
    throw Error("\"" + std::string(text) + "\" is no " + wanted);
}

void ReadText(std::string_view text, bool& out) {
    if (text != "yes" && text != "no") Refuse(text, "yes or no");
    out = text == "yes";
}

// from_chars stops at the first character that doesn't belong to the number, so "12px" is refused
// because the end isn't reached. It takes "inf" and "nan" as numbers, hence isfinite.
void ReadText(std::string_view text, double& out) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), out);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(out)) Refuse(text, "number");
}

void CheckRange(std::string_view text, double number, double least, double most) {
    if (number < least || number > most) Refuse(text, "number of that size");
}

// The words are views into the given text and mustn't outlive it. Blank text gives an empty list.
std::vector<std::string_view> Words(std::string_view text) {
    std::vector<std::string_view> words;
    for (std::size_t from; (from = text.find_first_not_of(" \t\r\n")) != text.npos;) {
        text.remove_prefix(from);
        words.push_back(text.substr(0, text.find_first_of(" \t\r\n")));
        text.remove_prefix(words.back().size());
    }
    return words;
}

void ReadNumbers(std::string_view text, std::span<float> out) {
    const auto words = Words(text);
    // For four numbers, "8" gives 8, 8, 8, 8, while "8 4" is refused, and so is an empty text.
    if (words.size() != 1 && words.size() != out.size())
        Refuse(text, out.size() == 2 ? "pair of numbers" : "list of so many numbers");
    for (std::size_t i = 0; i < out.size(); ++i) FieldText<float>::Read(words[words.size() == 1 ? 0 : i], out[i]);
}

void ReadText(std::string_view text, Vec2& out) {
    std::array<float, 2> numbers;
    ReadNumbers(text, numbers);
    out = {numbers[0], numbers[1]};
}

void ReadText(std::string_view text, Insets& out) {
    std::array<float, 4> numbers;
    ReadNumbers(text, numbers);
    out = {numbers[0], numbers[1], numbers[2], numbers[3]};
}

void ReadText(std::string_view text, Color& out) {
    if (!Color::Parse(text, out)) Refuse(text, "colour such as #FFE27A");
}

}  // namespace engine
