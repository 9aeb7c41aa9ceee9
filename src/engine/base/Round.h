#pragma once

#include <cmath>
#include <concepts>

namespace engine {

/// To the nearest whole number, or to so many decimal places; halves go to the even neighbour: 2.5 gives 2.
template <std::floating_point T>
T Round(T value, int places = 0) {
    if (places == 0) return std::nearbyint(value);
    const double scale = std::pow(10.0, places);
    return static_cast<T>(std::nearbyint(value * scale) / scale);
}

}  // namespace engine
