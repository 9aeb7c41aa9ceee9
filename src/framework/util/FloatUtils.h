#pragma once

#include <string>
#include <string_view>

/// Numbers as they are stored and sent, the same in every language: "0.25".
namespace FloatUtils {

/// Never with an exponent.
std::string GetExactFormat(float number);
/// Also takes blanks around it, separated thousands, a sign behind it, and "(2.5)" for -2.5. 0 when it is no number.
bool TryParseExact(std::string_view s, float& number);

}  // namespace FloatUtils
