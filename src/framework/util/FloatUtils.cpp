#include "framework/util/FloatUtils.h"

#include <charconv>
#include <cmath>

#include "engine/base/Text.h"

namespace FloatUtils {

std::string GetExactFormat(float number) {
    char text[64];  // the smallest number has 47 characters
    return {text, std::to_chars(text, text + sizeof text, number, std::chars_format::fixed).ptr};
}

bool TryParseExact(std::string_view s, float& number) {
    number = 0;
    std::string text = Replace(Trim(s), "[,¤]", "");
    text = Replace(text, R"(^\((.*)\)$)", "-$1");         // (2.5)
    text = Replace(text, R"(^([^-+]*)([-+])$)", "$2$1");  // 2.5-
    text = Replace(text, R"(^\+)", "");                   // which from_chars doesn't know
    float value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    if (error != std::errc() || end != text.data() + text.size() || !std::isfinite(value)) return false;
    number = value;
    return true;
}

}  // namespace FloatUtils
