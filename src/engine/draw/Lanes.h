#pragma once

#include <bit>
#include <cstdint>

#include "base/Color.h"

namespace engine {

/// The four channels of a colour side by side (red, green, blue, alpha), with room above each. The compiler turns what
/// is done with them into single instructions.
using Lanes = std::uint16_t __attribute__((vector_size(8)));

inline constexpr Lanes WhiteLanes{255, 255, 255, 255};

/// Red comes in the lowest byte, alpha in the highest.
inline std::uint32_t ToBits(Color color) { return std::bit_cast<std::uint32_t>(color); }

inline Lanes ToLanes(std::uint32_t color) {
    using Narrow = std::uint8_t __attribute__((vector_size(8)));
    const auto bytes = std::bit_cast<Narrow>(static_cast<std::uint64_t>(color));
    return std::bit_cast<Lanes>(__builtin_shufflevector(bytes, Narrow{}, 0, 8, 1, 9, 2, 10, 3, 11));
}
inline Lanes ToLanes(Color color) { return ToLanes(ToBits(color)); }
inline std::uint32_t FromLanes(Lanes lanes) {
    using Narrow = std::uint8_t __attribute__((vector_size(4)));
    return std::bit_cast<std::uint32_t>(__builtin_convertvector(lanes, Narrow));
}

/// Alpha as a share of 256, so that a full one leaves nothing of what it covers.
inline std::uint16_t ShareOf(std::uint16_t alpha) { return static_cast<std::uint16_t>(alpha + (alpha >> 7)); }

/// The second one has `share` of 256.
inline Lanes Mix(Lanes a, Lanes b, std::uint16_t share) {
    return (a * static_cast<std::uint16_t>(256 - share) + b * share) >> 8;
}
/// Channel by channel; white leaves the other one as it is.
inline Lanes Times(Lanes a, Lanes b) { return a * (b + 1) >> 8; }
/// Channel by channel, at most full.
inline Lanes Plus(Lanes a, Lanes b) {
    const Lanes sum = a + b;
    return sum < WhiteLanes ? sum : WhiteLanes;
}

/// Four pixels around a point, as two lines of two: those side by side are mixed first. `right` and `down` are the
/// shares of the later ones.
inline Lanes Mix(std::uint64_t upper, std::uint64_t lower, std::uint16_t right, std::uint16_t down) {
    using Narrow = std::uint8_t __attribute__((vector_size(16)));
    using Channels = std::uint16_t __attribute__((vector_size(16)));
    using Colors = std::uint32_t __attribute__((vector_size(16)));
    using Lines = std::uint64_t __attribute__((vector_size(16)));
    const auto pairs = std::bit_cast<Colors>(Lines{upper, lower});
    const auto columns = std::bit_cast<Narrow>(__builtin_shufflevector(pairs, pairs, 0, 2, 1, 3));
    const auto left = std::bit_cast<Channels>(
        __builtin_shufflevector(columns, Narrow{}, 0, 16, 1, 17, 2, 18, 3, 19, 4, 20, 5, 21, 6, 22, 7, 23));
    const auto other = std::bit_cast<Channels>(
        __builtin_shufflevector(columns, Narrow{}, 8, 24, 9, 25, 10, 26, 11, 27, 12, 28, 13, 29, 14, 30, 15, 31));
    const auto lines = std::bit_cast<Lines>((left * static_cast<std::uint16_t>(256 - right) + other * right) >> 8);
    return Mix(std::bit_cast<Lanes>(lines[0]), std::bit_cast<Lanes>(lines[1]), down);
}

/// Pixels side by side.
using FourPixels = std::uint32_t __attribute__((vector_size(16)));

/// The colour has `share` of 256 in each pixel.
inline FourPixels Mix(FourPixels pixels, std::uint32_t color, std::uint16_t share) {
    using Channels = std::uint16_t __attribute__((vector_size(16)));
    constexpr std::uint32_t everyOther = 0x00FF00FF;  // channels, with room above each
    const auto mix = [share](FourPixels below, std::uint32_t channels) {
        const FourPixels all{channels, channels, channels, channels};
        return std::bit_cast<FourPixels>(std::bit_cast<Channels>(below) * static_cast<std::uint16_t>(256 - share) +
                                         std::bit_cast<Channels>(all) * share);
    };
    return (mix(pixels & everyOther, color & everyOther) >> 8 & everyOther) |
           (mix(pixels >> 8 & everyOther, color >> 8 & everyOther) & ~everyOther);
}

}  // namespace engine
