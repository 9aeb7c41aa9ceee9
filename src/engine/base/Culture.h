#pragma once

#include <string>
#include <string_view>

/// How numbers and dates are written where the player lives. It serves what players see and type; what is stored or
/// sent never depends on it.
namespace engine::Culture {

/// For texts that look the same everywhere.
inline constexpr std::string_view Invariant = "en-US";

/// A name such as "de-DE"; en-US until it is set.
const std::string& Current();
void Set(std::string name);

/// "#,##0.00" writes 1234.5 as 1,234.50: `0` is a digit that is always there, `#` one that only stands when it counts,
/// and a comma anywhere between them separates the thousands.
std::string Format(double value, std::string_view pattern, std::string_view culture = Current());

/// Reads what a player typed, with blanks around it and separated thousands. Leaves `out` alone when it answers false.
bool Number(std::string_view text, double& out);
bool Number(std::string_view text, float& out);
bool Number(std::string_view text, int& out);

/// The form of a short date, such as "M/d/yyyy".
std::string ShortDate();

}  // namespace engine::Culture
