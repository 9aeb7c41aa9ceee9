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
    return std::bit_cast<Lanes>(__builtin_shuffle(bytes, Narrow{}, Narrow{0, 8, 1, 9, 2, 10, 3, 11}));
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

}  // namespace engine
