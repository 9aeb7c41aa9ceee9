#include "scene/FieldText.h"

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

void ReadText(std::string_view text, double& out) {
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), out);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(out)) Refuse(text, "number");
}

void CheckRange(std::string_view text, double number, double least, double most) {
    if (number < least || number > most) Refuse(text, "number of that size");
}

void ReadText(std::string_view text, Vec2& out) {
    const std::size_t blank = text.find(' ');
    FieldText<float>::Read(text.substr(0, blank), out.x);
    FieldText<float>::Read(blank == text.npos ? text : text.substr(blank + 1), out.y);
}

void ReadText(std::string_view text, Color& out) {
    if (!Color::Parse(text, out)) Refuse(text, "colour such as #FFE27A");
}

}  // namespace engine
