/*
 * Colour arithmetic on bytes. Products stay in whole numbers, while shares and blends are worked
 * out in floating point and return through one helper that clamps and rounds. Text is packed into
 * one 32-bit number, red on top, and cut into bytes again.
 */
#include "base/Color.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstdio>

namespace engine {

// Adding 127 rounds to the nearest: 100 * 130 gives 13127 / 255 = 51, where plain division would
// give 50.
static std::uint8_t Times(int a, int b) { return static_cast<std::uint8_t>((a * b + 127) / 255); }

static std::uint8_t Byte(float share) {
    return static_cast<std::uint8_t>(std::lround(std::clamp(std::isnan(share) ? 0 : share, 0.0f, 1.0f) * 255));
}

Color Color::operator*(Color o) const { return {Times(r, o.r), Times(g, o.g), Times(b, o.b), Times(a, o.a)}; }

Color Color::WithAlpha(float alpha) const { return {r, g, b, Byte(alpha)}; }

Color Color::Grey() const {
    // The weights add up to 256, so white stays at 255 and nothing overflows a byte.
    const int light = (54 * r + 183 * g + 19 * b) / 256;
    const auto warm = [light](int toward) { return static_cast<std::uint8_t>((light * 3 + toward) / 4); };
    return {warm(255), warm(238), warm(216), a};
}

Color Color::Mix(Color from, Color to, float share) {
    const auto mix = [share](int x, int y) { return Byte((x + (y - x) * share) / 255); };
    return {mix(from.r, to.r), mix(from.g, to.g), mix(from.b, to.b), mix(from.a, to.a)};
}

bool Color::Parse(std::string_view text, Color& out) {
    if (text.empty() || text[0] != '#' || (text.size() != 7 && text.size() != 9)) return false;
    std::uint32_t value = 0;
    // Reading stops at the first character that is no digit, so "#12345G" is only caught by
    // comparing the end.
    const auto [end, error] = std::from_chars(text.data() + 1, text.data() + text.size(), value, 16);
    if (error != std::errc() || end != text.data() + text.size()) return false;
    // Six digits mean opaque: 0x102030 becomes 0x102030ff.
    if (text.size() == 7) value = value << 8 | 0xff;
    const auto byte = [value](int shift) { return static_cast<std::uint8_t>(value >> shift); };
    out = {byte(24), byte(16), byte(8), byte(0)};
    return true;
}

std::string Color::Hex() const {
    char text[10];
    std::snprintf(text, sizeof text, a == 255 ? "#%02X%02X%02X" : "#%02X%02X%02X%02X", r, g, b, a);
    return text;
}

}  // namespace engine
