#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace engine {

/// A colour of four bytes, white by default.
struct Color {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    /// Channel by channel, so white leaves the other one as it is.
    Color operator*(Color o) const;
    Color WithAlpha(float alpha) const;
    /// As bright, but a warm light grey: the colour of what is switched off.
    Color Grey() const;
    bool operator==(const Color&) const = default;

    static Color Mix(Color from, Color to, float share);
    /// "#RRGGBB" or "#RRGGBBAA"; leaves `out` alone when it answers false.
    static bool Parse(std::string_view text, Color& out);
    std::string Hex() const;
};

}  // namespace engine
