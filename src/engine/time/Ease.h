#pragma once

#include <cstdint>
#include <string_view>

namespace engine {

/// How a change is spread over its time: slow at the start (In), at the end (Out) or at both.
enum class Ease : std::uint8_t {
    Linear,
    InQuad,
    OutQuad,
    InOutQuad,
    InQuart,
    OutQuart,
    InOutQuart,
    InBack,  ///< Back goes a little beyond
    OutBack,
    InOutBack,
    InElastic,
    OutElastic,
    InOutElastic,
    Spring,   ///< overshoots and settles
    PingPong  ///< there and back within the time
};

/// The share of the change that is done after a share of the time. Exact at 0 and 1.
float Eased(Ease ease, float share);

/// By the name that files use, as in "out-quad". Throws for an unknown one.
Ease EaseNamed(std::string_view name);

}  // namespace engine
